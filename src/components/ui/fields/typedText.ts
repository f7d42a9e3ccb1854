import { parseTypedNumber } from '@/utils/values/numbers';

const PLAIN_SIGNS: Record<string, string> = { '٫': '.', '٬': ',' };

/**
 * What was typed on an Arabic or Persian keyboard, in plain digits and separators. The field itself keeps the
 * typed text: a keyboard that is still composing it would otherwise enter it twice.
 */
export function withPlainDigits(text: string): string {
  // Both scripts have their zero at a multiple of 16.
  return text.replace(/[٠-٩۰-۹٫٬]/g, (sign) => PLAIN_SIGNS[sign] ?? String(sign.charCodeAt(0) % 16));
}

/** Replaces the comma that was just typed by a point. Existing commas are kept. */
export function withPointForComma(before: string, after: string): string {
  const place = [...after].findIndex((sign, index) => sign === ',' && before[index] !== ',');
  return place < 0 ? after : `${after.slice(0, place)}.${after.slice(place + 1)}`;
}

/** Cuts off a typed number's excess decimals. Invalid input is kept, to be reported as an error. */
export function cutDecimals(text: string, decimals: number): string {
  const plain = withPlainDigits(text);
  const point = plain.indexOf('.');
  return point < 0 || parseTypedNumber(plain) === null ? text : text.slice(0, point + 1 + decimals);
}
