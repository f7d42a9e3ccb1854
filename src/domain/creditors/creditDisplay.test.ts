import { normalizeCreditor, paidOf, plainItemLines } from './creditDisplay';
import { cleanCreditorData } from './creditRecord';

test.each([
  ['sub_location_sales', 'Sale'],
  ['rendered_services', 'Service'],
  ['sub_location_manual_adjustment', 'Manual Adjustment'],
  ['', 'Unknown'],
])('a debt from "%s" is of the type %s', (source, type) => {
  expect(normalizeCreditor(cleanCreditorData({ source })).type).toBe(type);
});

test.each([
  ['sales', { product: { name: 'Tea', quantity: 3, sellingPrice: '2.5' } }, ['Tea', 7.5], ['Tea', 7.5]],
  ['sales', { product: { quantity: 0, sellingPrice: 2 } }, ['Unknown item', 2], ['Unnamed item', 0]],
  ['services', { name: 'Wash', price: 20, duration: 2 }, ['Wash', 40], ['Wash', 40]],
  ['manual', { description: 'Old', amount: 50, quantity: 4 }, ['Old', 50], ['Unnamed item', 0]],
])('a line of %s, %j, in its own details and among a customer’s', (source, entry, own, among) => {
  const record = cleanCreditorData({ source, items: JSON.stringify([entry, null]) });
  const lines = [...normalizeCreditor(record).items, ...plainItemLines(record)];
  expect(lines.map(({ name, lineTotal }) => [name, lineTotal])).toEqual([own, among]);
});

test.each(['no JSON', '{}', undefined, 7])('%j holds neither lines nor parts', (value) => {
  const { items, splits } = normalizeCreditor(cleanCreditorData({ items: value, splitPayments: value }));
  expect([items, splits]).toEqual([[], []]);
});

test('nothing is paid of an unrounded total that is owed in cents', () => {
  expect(paidOf(cleanCreditorData({ totalAmount: 48.375, outstandingAmount: 48.38 }))).toBe(0);
});
