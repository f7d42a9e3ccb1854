const TYPED_NUMBER = /^[+-]?(?:[1-9]\d{0,2}(?:,\d{3})+|\d+)?(?:\.\d*)?$/;

/**
 * Parses a number from the service: numbers and numeric texts ("1,234.50", "12.50 kg"); anything else is 0.
 * For user input, use `parseTypedNumber`.
 */
export function safeNumber(value: unknown): number {
  const number = typeof value === 'string' ? Number.parseFloat(value.replaceAll(',', '')) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : 0;
}

/** Like `safeNumber`, but undefined if missing. */
export function readOptionalNumber(value: unknown): number | undefined {
  return value === undefined || value === null || value === '' ? undefined : safeNumber(value);
}

/**
 * Parses a number typed by the user, or returns null. Commas are only accepted between thousands: "1,250.50"
 * is 1250.5, but "1,50" and "0,500" may be meant as decimals, and are invalid like "12abc" or an empty text.
 * Points may be meant for thousands, too: `NumberField` sees to that.
 */
export function parseTypedNumber(text: string): number | null {
  const trimmed = text.trim();
  if (!/\d/.test(trimmed) || !TYPED_NUMBER.test(trimmed)) return null;
  return Number(trimmed.replaceAll(',', ''));
}

/** A typed amount for totals: 0 if empty or invalid. The field itself shows the error. */
export function typedAmount(text: string): number {
  return parseTypedNumber(text) ?? 0;
}

/** Like `parseTypedNumber`, but only for whole numbers of 0 or more. Fractions are invalid, not cut off. */
export function parseTypedWhole(text: string): number | null {
  const number = parseTypedNumber(text);
  return number !== null && Number.isInteger(number) && number >= 0 ? number : null;
}

/** Formats a number with fixed decimals, rounded half away from zero: 1.005 is "1.01". Never "-0.00". */
export function formatFixed(value: number, decimals: number): string {
  // 1.005 is stored as slightly less, and calculated totals lose a little more at each step, so the value is
  // raised by a few epsilons before rounding.
  const text = (exact(value) * (1 + 4 * Number.EPSILON)).toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
}

/** The percentage of a part; 0 if the whole is 0. */
export function percentOf(part: number, whole: number): number {
  return whole > 0 ? (part * 100) / whole : 0;
}

/** "50.0%". */
export function percentText(percent: number, decimals = 1): string {
  return `${formatFixed(percent, decimals)}%`;
}

// Cached, since creating it is slow, and lists format hundreds of counts.
const counts = new Intl.NumberFormat('en-US', { maximumFractionDigits: 2 });

/** A count for display: "1,234.57", "12". */
export function formatNumber(value: number): string {
  return counts.format(value);
}

/** Adds a minus sign to a formatted figure: "-$5.00", "-3 pieces". Zero has none: "$0.00". */
export const minus = (figure: string, sign = '-') => (/[1-9]/.test(figure) ? sign + figure : figure);

/**
 * Removes floating-point errors (24.3 - 24 = 0.3000000000000007). They reach the eighth decimal between amounts
 * of millions, and the fifteenth digit in sums of billions. No amount or quantity needs more than six decimals,
 * except what is multiplied again: a piece as a fraction of its pack, or an average price.
 */
export function exact(figure: number, decimals = 6): number {
  return Number(Number(figure.toFixed(decimals)).toPrecision(14));
}

/** The sum of a figure in all items. */
export function sumOf<Item>(items: readonly Item[], figureOf: (item: Item) => number): number {
  return exact(items.reduce((sum, item) => sum + figureOf(item), 0));
}

export const BARCODE_TYPED = 'This looks like a barcode';

/** Whether a typed count has 8 digits or more: a code was probably scanned into its field. */
export const isCodeTyped = (count: number): boolean => count >= 10_000_000;
