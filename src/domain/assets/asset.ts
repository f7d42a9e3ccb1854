import type { Identifier } from '@/domain/identifier';
import { readWrittenDay } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';
import { formatFixed, percentOf, safeNumber } from '@/utils/values/numbers';
import { readFlag, readRecord, readText } from '@/utils/values/records';

export const ASSET_TYPES = ['investment', 'warehouse', 'vehicle', 'equipment', 'furniture', 'other'] as const;
export const ASSET_STATUSES = ['active', 'maintenance', 'damaged', 'sold'] as const;
export const FREQUENCIES = ['daily', 'weekly', 'monthly', 'quarterly', 'yearly'] as const;

/** The fields that the form sends. Optional numbers are omitted if 0; dates are calendar days or empty. */
export interface AssetInput {
  name: string;
  description: string;
  asset_type: string;
  status: string;
  location: string;
  serial_number: string;
  initial_value: number;
  /** Once created, only adjustments change it. */
  current_value: number;
  purchase_date: string;
  purchase_price?: number;
  is_depreciable: boolean;
  depreciation_rate?: number;
  salvage_value?: number;
  is_auto_contribute: boolean;
  /** The bank account or card terminal that contributions come from. */
  linked_account_id: string;
  contribution_frequency?: string;
  contribution_amount?: number;
  /** In per cent a year. */
  interest_rate?: number;
  maturity_date: string;
  tenantId: Identifier;
  subLocationId?: Identifier;
}

export interface ContributionDates {
  last_contribution_date: string;
  next_contribution_date: string;
}

/** Something valuable that the business owns. */
export interface Asset extends AssetInput, ContributionDates {
  id: string;
  createdAt: string;
}

export function readAsset(value: unknown): Asset {
  const record = readRecord(value);
  const optional = (name: string) => safeNumber(record[name]) || undefined;
  return {
    id: readText(record.id),
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId) || undefined,
    name: readText(record.name),
    description: readText(record.description),
    asset_type: readText(record.asset_type),
    status: readText(record.status),
    location: readText(record.location),
    serial_number: readText(record.serial_number),
    initial_value: safeNumber(record.initial_value),
    current_value: safeNumber(record.current_value),
    purchase_date: readWrittenDay(record.purchase_date),
    purchase_price: optional('purchase_price'),
    is_depreciable: readFlag(record.is_depreciable) ?? false,
    depreciation_rate: optional('depreciation_rate'),
    salvage_value: optional('salvage_value'),
    is_auto_contribute: readFlag(record.is_auto_contribute) ?? false,
    linked_account_id: readText(record.linked_account_id),
    contribution_frequency: readText(record.contribution_frequency) || undefined,
    contribution_amount: optional('contribution_amount'),
    interest_rate: optional('interest_rate'),
    maturity_date: readWrittenDay(record.maturity_date),
    last_contribution_date: readWrittenDay(record.last_contribution_date),
    next_contribution_date: readWrittenDay(record.next_contribution_date),
    createdAt: readText(record.createdAt),
  };
}

/** A sold asset takes no contributions, whatever its plan says. */
export const takesContributions = ({
  is_auto_contribute,
  status,
}: Pick<Asset, 'is_auto_contribute' | 'status'>) => is_auto_contribute && status !== 'sold';

type Values = Pick<Asset, 'initial_value' | 'current_value'>;

export function valueChange({ initial_value, current_value }: Values) {
  const change = current_value - initial_value;
  return { change, isGain: change >= 0, percent: percentOf(change, initial_value) };
}

/** "+$250.00 (25.00%)". A loss has the formatter's own minus sign. */
export function valueChangeText(values: Values, money: Money, gainSign = '+'): string {
  const { change, isGain, percent } = valueChange(values);
  return `${isGain ? gainSign : ''}${money(change)} (${formatFixed(percent, 2)}%)`;
}
