import { safeNumber } from '@/utils/values/numbers';
import { readFlag, readJson, readRecord, readText } from '@/utils/values/records';

export interface TaxRule {
  id: string;
  name: string;
  /** In percent. */
  rate: number;
  type: string;
  description: string;
  appliesTo: string[];
  isDefault: boolean;
}

export interface TaxConfig {
  taxes: TaxRule[];
  taxName: string;
  /** Independent of the business's `is_tax_enabled`. */
  isEnabled: boolean;
}

/** Parses the record of a business or a branch for the screen with all its details. */
export function readLocationInfo(value: unknown) {
  const record = readRecord(value);
  const address = [record.address, record.city, record.state, record.country].map(readText);
  return {
    name: readText(record.name),
    hasLogo: Boolean(record.companyImage),
    activeStatus: readText(record.activeStatus),
    verificationStatus: readText(record.verificationStatus),
    email: readText(record.email),
    phone: readText(record.phone),
    addressLine: address.filter(Boolean).join(', ').trim(),
    currency: readText(record.currency),
    taxPercentile: safeNumber(record.taxPercentile),
    tax_name: readText(record.tax_name),
    tax_number: readText(record.tax_number),
    is_tax_enabled: readFlag(record.is_tax_enabled) ?? false,
    /** The stored value, shown if it can't be parsed. */
    tax_config: record.tax_config,
    taxConfig: readTaxConfig(record.tax_config),
    /** ISO text, or milliseconds. */
    createdAt: typeof record.createdAt === 'number' ? record.createdAt : readText(record.createdAt),
  };
}

export type LocationInfo = ReturnType<typeof readLocationInfo>;

/** It is stored as a record or as JSON text. Null if missing or invalid. */
function readTaxConfig(stored: unknown): TaxConfig | null {
  const value = typeof stored === 'string' ? readJson(stored) : stored;
  if (value === null || value === undefined) return null;
  const { taxes, taxName, isEnabled } = readRecord(value);
  return {
    taxes: Array.isArray(taxes) ? taxes.map(readTaxRule) : [],
    taxName: readText(taxName) || 'VAT',
    isEnabled: readFlag(isEnabled) ?? false,
  };
}

function readTaxRule(value: unknown, position: number): TaxRule {
  const rule = readRecord(value);
  return {
    id: readText(rule.id) || `position ${position}`,
    name: readText(rule.name),
    rate: safeNumber(rule.rate),
    type: readText(rule.type),
    description: readText(rule.description),
    appliesTo: Array.isArray(rule.appliesTo) ? rule.appliesTo.map(readText) : [],
    isDefault: readFlag(rule.isDefault) ?? false,
  };
}

export function taxSummary(config: TaxConfig | null): string {
  if (!config) return 'No configuration';
  if (config.taxes.length === 0) return 'No tax rules configured';
  return `${config.taxes.length} rule(s) • ${config.isEnabled ? 'Enabled' : 'Disabled'}`;
}
