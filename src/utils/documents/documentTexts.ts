import { formatCurrencyWithSymbol, type Money } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';

/** The format of a document's amounts: the caller's, or "GHS1234.50" in this currency. */
export type MoneyOptions =
  { formatCurrency: Money } | { formatCurrency?: undefined; currency: string | undefined };

/** Returns a document's format for amounts. It accepts numeric texts, and invalid values become 0. */
export function moneyWriter(options: MoneyOptions): (amount: unknown) => string {
  const { formatCurrency } = options;
  return formatCurrency
    ? (amount) => formatCurrency(safeNumber(amount))
    : (amount) => formatCurrencyWithSymbol(amount, options.currency);
}

export function generatedLine(): string {
  return `Generated: ${new Date().toLocaleString()}`;
}

/** The same for footers. */
export function generatedOnLine(): string {
  return `Generated on ${new Date().toLocaleString()}`;
}

/** Identifies a report by its creation time: "Report ID: TXN-1767225600000". */
export function reportIdLine(prefix = ''): string {
  return `Report ID: ${prefix}${Date.now()}`;
}

/** "Period: 1/1/2026 - 1/31/2026"; empty unless both dates are given. */
export function periodLine(start: string | undefined, end: string | undefined, between: string): string {
  return start && end ? `Period: ${start}${between}${end}` : '';
}

/** The end of an id, by which users recognise records on paper. */
export function shortReference(id: string | number | null | undefined, length = 8): string {
  return String(id ?? '').slice(-length) || 'N/A';
}
