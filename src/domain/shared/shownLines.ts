import { toCents } from '@/utils/values/money';
import { exact, sumOf } from '@/utils/values/numbers';
import type { Totals } from './checkout';

/**
 * The lines of a bill and their subtotal as they are shown, so that all figures add up. Discount, tax and total
 * are shown as booked, each rounded to the cent, and the lines add up to what these leave. Amounts in whole
 * cents stay as they are. Of the others, such as those of weighed goods, some may be rounded the other way.
 */
export function shownLines<Line extends object>(
  lines: readonly Line[],
  amountOf: (line: Line) => number,
  { tax = 0, discount = 0, total }: Partial<Totals> & Pick<Totals, 'total'>,
) {
  const rounded = lines.map((line) => {
    const cents = toCents(amountOf(line));
    // A booked price has nine decimals. What it lost mustn't tell lines apart that are equal in the form.
    return { line, cents, lost: exact(amountOf(line) * 100 - cents, 3) };
  });
  const missing = toCents(total) + toCents(discount) - toCents(tax) - sumOf(rounded, ({ cents }) => cents);
  const step = Math.sign(missing);
  const willing = rounded
    .filter(({ lost }) => lost * step > 0)
    .sort((one, other) => (one.lost - other.lost) * step);
  // A bill with anything else, such as a fee that isn't listed, can't add up.
  if (willing.length >= Math.abs(missing))
    for (const changed of willing.slice(-Math.abs(missing))) changed.cents += step;
  return {
    lines: rounded.map(({ line, cents }) => ({ ...line, lineTotal: cents / 100 })),
    subtotal: sumOf(rounded, ({ cents }) => cents) / 100,
  };
}
