const TYPED_NUMBER = /^[+-]?(?:[1-9]\d{0,2}(?:,\d{3})+|\d+)?(?:\.\d*)?$/;

/**
 * Reads a number that the service sent: numbers, numeric texts ("1,234.50", "12.50 kg"); anything
 * unreadable is 0. For what people type, use `parseTypedNumber`.
 */
export function safeNumber(value: unknown): number {
  const number = typeof value === 'string' ? Number.parseFloat(value.replaceAll(',', '')) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : 0;
}

/** As `safeNumber`, for numbers whose absence means something else than 0. */
export function readOptionalNumber(value: unknown): number | undefined {
  return value === undefined || value === null || value === '' ? undefined : safeNumber(value);
}

/**
 * Reads a number that somebody typed. Commas count only where they group thousands: "1,250.50" is 1250.5,
 * but "1,50" and "0,500" may mean a fraction and are refused, like "12abc" and the empty text: null.
 */
export function parseTypedNumber(text: string): number | null {
  const trimmed = text.trim();
  if (!/\d/.test(trimmed) || !TYPED_NUMBER.test(trimmed)) return null;
  return Number(trimmed.replaceAll(',', ''));
}

/** What a typed amount counts for in a total: one that is empty or refused adds nothing. Its field says so. */
export function typedAmount(text: string): number {
  return parseTypedNumber(text) ?? 0;
}

/** As `parseTypedNumber`, for a whole number from 0 up: a fraction is refused, never cut. */
export function parseTypedWhole(text: string): number | null {
  const number = parseTypedNumber(text);
  return number !== null && Number.isInteger(number) && number >= 0 ? number : null;
}

/** A figure with so many decimals, halves away from zero: 1.005 is "1.01". What rounds to nothing has no minus sign. */
export function formatFixed(value: number, decimals: number): string {
  // What people write as 1.005 is stored as a little less, and a total can lose a little more at each step of its making:
  // it is lifted by a few of the smallest steps before it is rounded.
  const text = (exact(value) * (1 + 4 * Number.EPSILON)).toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
}

/** What share of a whole a part is, in per cent; 0 where there is no whole. */
export function percentOf(part: number, whole: number): number {
  return whole > 0 ? (part * 100) / whole : 0;
}

/** "50.0%". */
export function percentText(percent: number, decimals = 1): string {
  return `${formatFixed(percent, decimals)}%`;
}

// Created once: that is slow, and lists format hundreds of counts.
const counts = new Intl.NumberFormat('en-US', { maximumFractionDigits: 2 });

/** A count as the user reads it: "1,234.57", "12". */
export function formatNumber(value: number): string {
  return counts.format(value);
}

/** A written figure that is taken off: "-$5.00", "-3 pieces". Nothing has no minus sign: "$0.00". */
export const minus = (figure: string, sign = '-') => (/[1-9]/.test(figure) ? sign + figure : figure);

/** Removes floating-point residue (24.3 - 24 = 0.3000000000000007); nothing is counted that precisely. */
export function exact(figure: number): number {
  return Number(figure.toFixed(9));
}

/** The sum of one figure of each item. */
export function sumOf<Item>(items: readonly Item[], figureOf: (item: Item) => number): number {
  return exact(items.reduce((sum, item) => sum + figureOf(item), 0));
}
