import { formatFixed, safeNumber } from './numbers';

/** Formats amounts; screens pass it to rules and documents. */
export type Money = (amount: number) => string;

const TWO_DECIMALS = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

/** Formatters are slow to create, and lists format hundreds of amounts, so each currency's is cached. */
const formatters = new Map<string, Money>();

function createFormatter(currency: string): Money {
  try {
    const money = new Intl.NumberFormat('en-US', { style: 'currency', currency, ...TWO_DECIMALS });
    return (amount) => money.format(amount);
  } catch {
    // Not a three-letter code but a symbol such as "₦", or nothing at all: it stands before the number.
    const plain = new Intl.NumberFormat('en-US', TWO_DECIMALS);
    return (amount) => `${currency} ${plain.format(amount)}`.trimStart();
  }
}

/** An amount as the user reads it: "$1,234.50", "₦ 1,234.50". Never fails; an unreadable amount is 0. */
export function formatMoney(amount: unknown, currency: string | undefined): string {
  const key = currency ?? '';
  let format = formatters.get(key);
  if (!format) {
    format = createFormatter(key);
    formatters.set(key, format);
  }
  // Rounded as it is booked: ten at 0.18 with 7.5 % tax come to 1.9349999999999998, which the formatter would cut to 1.93.
  return format(roundMoney(safeNumber(amount)));
}

/** What stands before an amount in files: the business's currency as it wrote it. */
export function getCurrencySymbol(currency: string | undefined): string {
  return currency || '$';
}

/** An amount without grouping, directly behind its currency, as files carry it: "GHS1234.50". */
export function formatCurrencyWithSymbol(amount: unknown, currency: string | undefined): string {
  return `${getCurrencySymbol(currency)}${formatFixed(safeNumber(amount), 2)}`;
}

/** An amount in whole cents, halves away from zero. Amounts are compared so: 0.1 + 0.2 is more than 0.3 otherwise. */
export function toCents(amount: number): number {
  return Math.round(Number(formatFixed(amount, 2)) * 100);
}

/** An amount rounded to two decimals. */
export function roundMoney(amount: number): number {
  return toCents(amount) / 100;
}

/** The total of one amount of each record, each rounded to the cent first: it agrees with the rows and the ledger. */
export function sumMoney<Item>(items: readonly Item[], amountOf: (item: Item) => number): number {
  return items.reduce((cents, item) => cents + toCents(amountOf(item)), 0) / 100;
}

/** Whether an amount is at least a cent above a limit. */
export function exceeds(amount: number, limit: number): boolean {
  return toCents(amount) > toCents(limit);
}

/** An amount without its currency, as a field shows it: "1,234.50". */
export function amountText(amount: number): string {
  return formatMoney(amount, undefined);
}
