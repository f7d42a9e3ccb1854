import { dayOf } from '../../http/lists';
import { Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, type SignedAct, signed, toCents } from '../../ledgers';
import { add, ownerOf, type Place } from '../../world';
import { moveMoney, positiveCents } from '../accounts/money';
import { type Asset, type AssetAdjustment, type AssetInput, DIRECTIONS, type Frequency } from './records';

export interface ValueChange
  extends Pick<AssetAdjustment, 'adjustment_type' | 'amount' | 'description' | 'reference_number'> {
  /** A contribution whose money the client has already withdrawn. */
  isManualContribution?: boolean;
}

/** For changes by the service itself. */
export const NOBODY = { fName: '', lName: '' };

/** Adds an asset that the business already owns: no money moves. */
export function addAsset(place: Place, input: AssetInput, value: number, { at = new Date() }: Act): Asset {
  if (input.is_auto_contribute) checkLinkedAccount(place, input.linked_account_id);
  return add(place.assets, {
    ...input,
    ...ownerOf(place),
    current_value: value,
    last_contribution_date: null,
    next_contribution_date: nextContribution(input, at),
    createdAt: at.toISOString(),
  });
}

/** The value stays the same, and so does the next contribution's date, unless the schedule has changed. */
export function changeAsset(place: Place, asset: Asset, input: AssetInput, { at = new Date() }: Act): Asset {
  const { is_auto_contribute, linked_account_id, contribution_frequency } = input;
  const switched = is_auto_contribute !== asset.is_auto_contribute;
  if (is_auto_contribute && (switched || linked_account_id !== asset.linked_account_id)) {
    checkLinkedAccount(place, linked_account_id);
  }
  if (switched || contribution_frequency !== asset.contribution_frequency) {
    asset.next_contribution_date = nextContribution(input, at);
  }
  return Object.assign(asset, input);
}

export function deleteAsset(place: Place, asset: Asset): void {
  place.assets.delete(asset.id);
}

export function setContributionDates(asset: Asset, last: string, next: string): void {
  if (next <= last) throw new Refusal(400, 'The next contribution must come after the last one');
  asset.last_contribution_date = last;
  asset.next_contribution_date = next;
}

/** The only function that changes an asset's value. Money only moves for automatic contributions. */
export function adjustAsset(
  place: Place,
  asset: Asset,
  change: ValueChange,
  act: SignedAct,
): AssetAdjustment {
  const { adjustment_type, description, reference_number } = change;
  const amount = positiveCents(change.amount);
  const { by, at } = signed(act);
  const id = newId();
  const event = { id, assetId: asset.id, amount, description, reference_number, ...by, createdAt: at };

  if (adjustment_type === 'contribution') {
    if (asset.status === 'sold') throw new Refusal(400, 'A sold asset takes no contributions');
    if (!change.isManualContribution) {
      const account = { id: asset.linked_account_id };
      const withdrawal = { account, amount: -amount, description: `Contribution to ${asset.name}` };
      moveMoney(place, [withdrawal], { ...act, recordId: id });
    }
    place.assetContributions.push(event);
    asset.last_contribution_date = dayOf(new Date(at));
  }
  const row = {
    ...event,
    asset_type: asset.asset_type,
    adjustment_type,
    old_value: asset.current_value,
    new_value: toCents(asset.current_value + DIRECTIONS[adjustment_type] * amount),
  };
  asset.current_value = row.new_value;
  place.assetHistory.push(row);
  return row;
}

function checkLinkedAccount(place: Place, id: string): void {
  const kind = place.accounts.get(id)?.kind;
  if (kind !== 'bank' && kind !== 'pos') {
    throw new Refusal(400, 'Automatic contributions need a bank or POS account');
  }
}

const INTERVALS: Record<Frequency, [months: number, days: number]> = {
  daily: [0, 1],
  weekly: [0, 7],
  monthly: [1, 0],
  quarterly: [3, 0],
  yearly: [12, 0],
};

/** The date one interval later. A month after 31 January is the last day of February. */
export function nextContribution(asset: AssetInput, after: Date): string | null {
  if (!asset.is_auto_contribute || !asset.contribution_frequency) return null;
  const [months, days] = INTERVALS[asset.contribution_frequency];
  const [year, month] = [after.getFullYear(), after.getMonth() + months];
  const lastOfMonth = new Date(year, month + 1, 0).getDate();
  return dayOf(new Date(year, month, Math.min(after.getDate(), lastOfMonth) + days));
}
