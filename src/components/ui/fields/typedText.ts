import { BARCODE_TYPED, parseTypedNumber } from '@/utils/values/numbers';

const PLAIN_SIGNS: Record<string, string> = {
  '٫': '.',
  '٬': ',',
  '．': '.',
  '。': '.',
  '，': ',',
  '、': ',',
};

// All these scripts have their zero at a multiple of 16.
const plainSign = (sign: string) => PLAIN_SIGNS[sign] ?? String(sign.charCodeAt(0) % 16);

/**
 * What was typed on an Arabic or Persian keyboard, in plain digits and separators. The field itself keeps the
 * typed text: a keyboard that is still composing it would otherwise enter it twice.
 */
export const withPlainDigits = (text: string) => text.replace(/[٠-٩۰-۹٫٬]/g, plainSign);

/** The same for Japanese, whose digits are wide. See `composedNumbers.web.ts`. */
export const withNarrowDigits = (text: string) => text.replace(/[０-９．。，、]/g, plainSign);

/** "1.500.000" or "1.500,50", as it is written where points part thousands. */
const POINTED_THOUSANDS = /^([+-]?[1-9]\d{0,2}(?:\.\d{3})+)(?:,(\d*))?$/;

/** Nobody weighs as exactly: a barcode was scanned after "1.25". */
const CODE_BEHIND = /\.\d{8,}$/;

/**
 * Makes a typed "150.000" invalid, as "150.000?": it means 150000 where points part thousands. The same goes for a
 * weight with a scanned code behind. This can't be left to the forms, which also open with prices such as 33.333.
 */
export function withDoubt(
  text: string,
  { hasThousandths, isMeasure }: { hasThousandths?: boolean; isMeasure?: boolean },
): string {
  const typed = text.trim();
  const isDoubtful =
    (!hasThousandths && POINTED_THOUSANDS.test(typed)) || (isMeasure && CODE_BEHIND.test(typed));
  return isDoubtful ? `${text}?` : text;
}

/** The text as it was typed. */
export function withoutDoubt(text: string): string {
  const typed = text.slice(0, -1);
  return withDoubt(typed, { isMeasure: true }) === text ? typed : text;
}

/** Why a typed text is in doubt, or how to enter it in the same field: "Enter 150000 or 150". */
export function doubtHelp(
  typed: string,
  parse: (text: string) => number | null,
  maxDecimals?: number,
): string | undefined {
  const text = withPlainDigits(typed).trim();
  if (CODE_BEHIND.test(text)) return BARCODE_TYPED;
  const [, thousands, cents] = POINTED_THOUSANDS.exec(text) ?? [];
  if (!thousands) return undefined;
  const help = `Enter ${thousands.replaceAll('.', '')}${cents ? `.${cents}` : ''}`;
  const number = parse(maxDecimals === undefined ? text : cutDecimals(text, text, maxDecimals));
  if (number === null) return help;
  // "1.275" would be refused again.
  return `${help} or ${number}${POINTED_THOUSANDS.test(String(number)) ? '0' : ''}`;
}

/** Replaces the comma that was just typed by a point. Existing commas are kept. */
export function withPointForComma(before: string, after: string): string {
  const place = [...after].findIndex((sign, index) => sign === ',' && before[index] !== ',');
  return place < 0 ? after : `${after.slice(0, place)}.${after.slice(place + 1)}`;
}

/**
 * Cuts off a typed number's excess decimals. Invalid input is kept, to be reported as an error.
 *
 * @param plain the same text as the form gets it
 */
export function cutDecimals(text: string, plain: string, decimals: number): string {
  const point = plain.indexOf('.');
  return point < 0 || parseTypedNumber(plain) === null ? text : text.slice(0, point + 1 + decimals);
}
