import { calculateTotal } from './checkout';
import { shownLines } from './shownLines';

const shown = (amounts: number[], totals: Parameters<typeof shownLines>[2]) =>
  shownLines(
    amounts.map((amount) => ({ amount })),
    ({ amount }) => amount,
    totals,
  );

test.each([
  ['a quarter of cheese with tax', [2.625], calculateTotal(2.625, 7.5, 0), [2.62]],
  ['two of them without', [2.625, 2.625], calculateTotal(5.25, 0, 0), [2.63, 2.62]],
  ['the line that is nearest to the other cent', [1.009, 2.625], calculateTotal(3.634, 0, 0), [1.01, 2.62]],
  ['equal ones with a booked price', [9.166666663, 16.666666672], calculateTotal(25.83, 0, 0), [9.17, 16.66]],
  ['the other half of a return', [1.3125], { tax: 0, discount: 0, total: 1.32 }, [1.32]],
  ['a bill with a fee that isn’t listed', [20, 2.621], { tax: 0, discount: 0, total: 25 }, [20, 2.62]],
])('%s', (_case, amounts, totals, expected) => {
  expect(shown(amounts, totals).lines.map(({ lineTotal }) => lineTotal)).toEqual(expected);
});

test('whatever goods weigh, all figures of their bill add up, and whole cents stay', () => {
  const cents = (amount: number) => Math.round(amount * 100);
  for (let grams = 1; grams <= 1000; grams++) {
    const amounts = [(grams * 10.5) / 1000, 7, (grams * 3.99) / 1000, (grams * 0.77) / 1000];
    const totals = calculateTotal(
      amounts.reduce((sum, amount) => sum + amount, 0),
      7.5,
      0.45,
    );
    const { lines, subtotal } = shown(amounts, totals);
    const sum = lines.reduce((sum, { lineTotal }) => sum + cents(lineTotal), 0);
    expect([lines[1]?.lineTotal, sum]).toEqual([7, cents(subtotal)]);
    expect(sum + cents(totals.tax) - 45).toBe(cents(totals.total));
  }
});
