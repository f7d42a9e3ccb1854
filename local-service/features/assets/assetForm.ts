import { optionalDay } from '../../http/lists';
import {
  type Body,
  oneOf,
  optionalNumber,
  optionalText,
  Refusal,
  requiredNumber,
  requiredText,
} from '../../http/refusal';
import type { ValueChange } from './assets';
import { ASSET_STATUSES, ASSET_TYPES, type AssetInput, FREQUENCIES } from './records';

/** Includes every field, so that a number missing in an edit clears the old one. */
export function readAsset(sent: Body): AssetInput {
  const body: Body = { asset_type: 'other', status: 'active', ...sent };
  const asset = {
    name: requiredText(body, 'name', 'Name'),
    description: optionalText(body, 'description') ?? '',
    asset_type: oneOf(body, 'asset_type', ASSET_TYPES, 'Asset type'),
    status: oneOf(body, 'status', ASSET_STATUSES, 'Status'),
    location: optionalText(body, 'location') ?? '',
    serial_number: optionalText(body, 'serial_number') ?? '',
    initial_value: requiredNumber(body, 'initial_value', 'Initial value'),
    purchase_date: optionalDay(body, 'purchase_date') ?? '',
    purchase_price: optionalNumber(body, 'purchase_price', 'Purchase price'),
    is_depreciable: body.is_depreciable === true,
    depreciation_rate: optionalNumber(body, 'depreciation_rate', 'Depreciation rate'),
    salvage_value: optionalNumber(body, 'salvage_value', 'Salvage value'),
    is_auto_contribute: body.is_auto_contribute === true,
    linked_account_id: optionalText(body, 'linked_account_id') ?? '',
    contribution_frequency: body.contribution_frequency
      ? oneOf(body, 'contribution_frequency', FREQUENCIES, 'Frequency')
      : undefined,
    contribution_amount: optionalNumber(body, 'contribution_amount', 'Contribution amount'),
    interest_rate: optionalNumber(body, 'interest_rate', 'Interest rate'),
    maturity_date: optionalDay(body, 'maturity_date') ?? '',
  };
  if (asset.is_auto_contribute && !(asset.contribution_frequency && asset.contribution_amount)) {
    throw new Refusal(400, 'Automatic contributions need a frequency and an amount');
  }
  return asset;
}

export const readValueChange = (body: Body): ValueChange => ({
  adjustment_type: oneOf(
    body,
    'adjustment_type',
    ['increase', 'decrease', 'contribution'],
    'Adjustment type',
  ),
  amount: requiredNumber(body, 'amount', 'Amount'),
  description: requiredText(body, 'description', 'Description'),
  reference_number: optionalText(body, 'reference_number'),
  isManualContribution: body.isManualContribution === true,
});
