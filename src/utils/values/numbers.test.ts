import { formatCurrencyWithSymbol, formatMoney } from './money';
import { exact, parseTypedNumber, percentText, safeNumber, sumOf } from './numbers';

test.each([
  [12.5, 12.5],
  ['99.5', 99.5],
  ['1,234.50', 1234.5],
  ['12.50 kg', 12.5],
  ['-3', -3],
  ['abc', 0],
  ['', 0],
  [null, 0],
  [undefined, 0],
  [Number.NaN, 0],
  ['Infinity', 0],
])('the service’s %p is read as %p', (value, expected) => {
  expect(safeNumber(value)).toBe(expected);
});

test.each([
  ['1,250.50', 1250.5],
  [' 12 ', 12],
  ['.5', 0.5],
  ['7.', 7],
  ['-3', -3],
  ['0', 0],
  ['1,234,567', 1234567],
  ['1,50', null],
  ['0,500', null],
  ['1250,500', null],
  ['12abc', null],
  ['1e5', null],
  ['1.2.3', null],
  ['-', null],
  ['.', null],
  ['', null],
])('the typed text %p is read as %p', (text, expected) => {
  expect(parseTypedNumber(text)).toBe(expected);
});

test.each([
  [1234.5, 'USD', '$1,234.50'],
  ['1,234.50', 'USD', '$1,234.50'],
  [undefined, 'USD', '$0.00'],
  ['abc', 'USD', '$0.00'],
  [-3, 'USD', '-$3.00'],
  [-0.001, 'USD', '$0.00'],
  [1.9349999999999998, 'USD', '$1.94'],
  [1234.5, '₦', '₦ 1,234.50'],
  [1234.5, undefined, '1,234.50'],
])('%p in %p is written %p', (amount, currency, expected) => {
  expect(formatMoney(amount, currency)).toBe(expected);
});

test.each([
  ['1,234.5', 'GHS', 'GHS1234.50'],
  ['abc', 'GHS', 'GHS0.00'],
  [-3, undefined, '$-3.00'],
  [1.005, undefined, '$1.01'],
])('a file carries %p in %p as %p', (amount, currency, expected) => {
  expect(formatCurrencyWithSymbol(amount, currency)).toBe(expected);
});

test.each([
  [12.35, 1, '12.4%'],
  [-12.25, 1, '-12.3%'],
  [12.5, 0, '13%'],
  [-0.01, 1, '0.0%'],
])('%p per cent with %p decimals reads %p', (percent, decimals, text) => {
  expect(percentText(percent, decimals)).toBe(text);
});

test('a sum has no more decimals than its parts', () => {
  expect(sumOf([0.1, 0.2], (weight) => weight)).toBe(0.3);
});

test.each([
  [24.3 - 24, 0.3],
  [-5031016.470000001, -5031016.47],
  [14870737.309999999, 14870737.31],
  [24895410.96 - 24824286.61, 71124.35],
  [5031016470.110001, 5031016470.11],
  [1 / 3, 0.333333],
])('the calculated %p means %p', (figure, meant) => {
  expect(exact(figure)).toBe(meant);
});
