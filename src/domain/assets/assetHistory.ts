import type { Identifier } from '@/domain/identifier';
import { fullNameOf } from '@/domain/shared/people';
import type { Money } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import { capitalize } from '@/utils/values/texts';

/** One change of an asset's value. */
export function readAssetAdjustment(value: unknown) {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    assetId: readText(record.assetId),
    asset_type: readText(record.asset_type),
    adjustment_type: readText(record.adjustment_type),
    amount: safeNumber(record.amount),
    old_value: safeNumber(record.old_value),
    new_value: safeNumber(record.new_value),
    description: readText(record.description),
    reference_number: readText(record.reference_number),
    /** Both empty for automatic changes by the service. */
    fName: readText(record.fName),
    lName: readText(record.lName),
    createdAt: readText(record.createdAt),
  };
}

export type AssetAdjustment = ReturnType<typeof readAssetAdjustment>;

export interface AssetAdjustmentRequest {
  assetId: string;
  tenantId: Identifier;
  subLocationId?: Identifier;
  adjustment_type: 'increase' | 'decrease' | 'contribution';
  amount: number;
  description: string;
  asset_type: string;
  fName: string;
  lName: string;
  /** Only for contributions. The app withdraws manual ones from this account, the service all others. */
  linked_account_id?: string;
  paymentMethod?: string;
  isManualContribution?: boolean;
  /** Only for withdrawals. */
  reference_number?: string;
  created_by?: Identifier;
}

export interface AssetHistoryFilters {
  startDate?: string;
  endDate?: string;
  adjustment_type?: string;
  asset_type?: string;
  assetId?: string;
}

const KINDS = new Map<string, { label: string; direction: 'rise' | 'fall' }>([
  ['increase', { label: 'Increase', direction: 'rise' }],
  ['decrease', { label: 'Decrease', direction: 'fall' }],
  ['contribution', { label: 'Contribution', direction: 'rise' }],
  ['appreciation', { label: 'Appreciation', direction: 'rise' }],
  ['depreciation', { label: 'Depreciation', direction: 'fall' }],
  ['revaluation', { label: 'Revaluation', direction: 'fall' }],
  ['revaluation_up', { label: 'Revaluation (Up)', direction: 'rise' }],
  ['revaluation_down', { label: 'Revaluation (Down)', direction: 'fall' }],
]);

export const formatAdjustmentType = (type: string) => KINDS.get(type)?.label ?? capitalize(type);

export const directionOf = (type: string) => KINDS.get(type)?.direction ?? 'neither';

export const isRise = ({ adjustment_type }: AssetAdjustment) => directionOf(adjustment_type) === 'rise';

/** The sign depends on the kind of adjustment, never on the amount. */
export function signedAmount(entry: AssetAdjustment, money: Money, gap = ''): string {
  return `${isRise(entry) ? '+' : '-'}${gap}${money(Math.abs(entry.amount))}`;
}

export const authorOf = (entry: AssetAdjustment, nobody = 'System') => fullNameOf(entry) || nobody;
