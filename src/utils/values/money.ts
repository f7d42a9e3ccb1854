import { formatFixed, safeNumber } from './numbers';

/** Formats an amount of money. */
export type Money = (amount: number) => string;

const TWO_DECIMALS = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

/** Formatters are slow to create, and lists format hundreds of amounts, so each currency's is cached. */
const formatters = new Map<string, Money>();

function createFormatter(currency: string): Money {
  try {
    const money = new Intl.NumberFormat('en-US', { style: 'currency', currency, ...TWO_DECIMALS });
    return (amount) => money.format(amount);
  } catch {
    // If it isn't a currency code but a symbol such as "₦", or empty, it is put before the number.
    const plain = new Intl.NumberFormat('en-US', TWO_DECIMALS);
    return (amount) => `${currency} ${plain.format(amount)}`.trimStart();
  }
}

/** An amount for display: "$1,234.50", "₦ 1,234.50". Never throws; invalid amounts become 0. */
export function formatMoney(amount: unknown, currency: string | undefined): string {
  const key = currency ?? '';
  let format = formatters.get(key);
  if (!format) {
    format = createFormatter(key);
    formatters.set(key, format);
  }
  // Rounded like for booking: ten at 0.18 with 7.5% tax are 1.9349999999999998, which would become 1.93.
  return format(roundMoney(safeNumber(amount)));
}

/** Whether "1.250" is an everyday amount. The Iraqi dinar's thousandths are out of use. */
export const usesThousandths = (currency = '') => /^(?:BHD|JOD|KWD|LYD|OMR|TND)$/.test(currency);

/** The text before amounts in files: the business's currency, unchanged. */
export function getCurrencySymbol(currency: string | undefined): string {
  return currency || '$';
}

/** An amount for files, without grouping: "GHS1234.50". */
export function formatCurrencyWithSymbol(amount: unknown, currency: string | undefined): string {
  return `${getCurrencySymbol(currency)}${formatFixed(safeNumber(amount), 2)}`;
}

/** An amount in cents, rounded half away from zero. Compare amounts like this: 0.1 + 0.2 exceeds 0.3. */
export function toCents(amount: number): number {
  return Math.round(Number(formatFixed(amount, 2)) * 100);
}

/** An amount rounded to two decimals. */
export function roundMoney(amount: number): number {
  return toCents(amount) / 100;
}

/** The total of an amount in all records. Each is rounded first, to match the rows and the ledger. */
export function sumMoney<Item>(items: readonly Item[], amountOf: (item: Item) => number): number {
  return items.reduce((cents, item) => cents + toCents(amountOf(item)), 0) / 100;
}

/** Whether an amount exceeds a limit by at least a cent. */
export function exceeds(amount: number, limit: number): boolean {
  return toCents(amount) > toCents(limit);
}

/** An amount without its currency: "1,234.50". */
export function amountText(amount: number): string {
  return formatMoney(amount, undefined);
}
