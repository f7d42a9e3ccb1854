import { amountText, exceeds, roundMoney, sumMoney } from './money';

test.each([
  [1.005, 1.01],
  [-1.005, -1.01],
  [19.99 * 3, 59.97],
  // Ten at 0.83 with 5% tax.
  [8.714999999999998, 8.72],
  // 1,671 at 6,985.40 with 7.5% tax.
  [12548048.654999997, 12548048.66],
  [-0.001, 0],
])('%p is rounded to %p', (amount, rounded) => {
  expect(roundMoney(amount)).toBe(rounded);
});

test('a total agrees with its rows: 55 sales at 0.99 and 7.5 % tax bring 58.30', () => {
  expect(sumMoney(Array(55).fill(0.99 * 1.075), (amount) => amount)).toBe(58.3);
});

test('amounts are compared in cents', () => {
  expect(exceeds(0.1 + 0.2, 0.3)).toBe(false);
  expect(exceeds(0.31, 0.3)).toBe(true);
});

test('a field shows an amount grouped, with two decimals', () => {
  expect(amountText(1234.5)).toBe('1,234.50');
});
