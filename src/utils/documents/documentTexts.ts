import { formatCurrencyWithSymbol, type Money } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';

/** How a document writes its amounts: in the caller's way, else as "GHS1234.50" in this currency. */
export type MoneyOptions =
  { formatCurrency: Money } | { formatCurrency?: undefined; currency: string | undefined };

/** Writes the amounts of one document. Numeric texts count, and whatever can't be read is 0. */
export function moneyWriter(options: MoneyOptions): (amount: unknown) => string {
  const { formatCurrency } = options;
  return formatCurrency
    ? (amount) => formatCurrency(safeNumber(amount))
    : (amount) => formatCurrencyWithSymbol(amount, options.currency);
}

export function generatedLine(): string {
  return `Generated: ${new Date().toLocaleString()}`;
}

/** The same as a footer says it. */
export function generatedOnLine(): string {
  return `Generated on ${new Date().toLocaleString()}`;
}

/** Numbers a report by the moment it was made: "Report ID: TXN-1767225600000". */
export function reportIdLine(prefix = ''): string {
  return `Report ID: ${prefix}${Date.now()}`;
}

/** "Period: 1/1/2026 - 1/31/2026"; nothing unless both ends are given. */
export function periodLine(start: string | undefined, end: string | undefined, between: string): string {
  return start && end ? `Period: ${start}${between}${end}` : '';
}

/** The end of an identifier, by which people tell records apart on paper. */
export function shortReference(id: string | number | null | undefined, length = 8): string {
  return String(id ?? '').slice(-length) || 'N/A';
}
