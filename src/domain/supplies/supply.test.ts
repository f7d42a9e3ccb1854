import { readSupply, readSupplyReturn } from './supply';
import {
  creditApplied,
  deliveredUnits,
  linesOf,
  listedLines,
  orderAmounts,
  outstandingUnits,
  payableAmount,
} from './supplyRules';

const line = (id: string, quantity: number, costPrice = 2) => ({ product: { id, quantity, costPrice } });

test.each([
  [{}, 100, 0],
  [{ amount: null, creditNoteTotal: '30' }, 70, 30],
  [{ amount: '70.10' }, 70.1, 29.9],
  [{ amount: 0 }, 0, 100],
  [{ amount: 0, creditNoteTotal: 30 }, 0, 30],
])('a supply of 100 with %j has %d payable and %d of credit', (amounts, payable, credit) => {
  const supply = readSupply({ totalAmount: '100', ...amounts });
  expect([payableAmount(supply), creditApplied(supply)]).toEqual([payable, credit]);
});

test('the lines are those first ordered, where the service has kept them', () => {
  const orderList = [line('tea', 2)];
  const quantities = [
    readSupply({ orderList }),
    readSupply({ orderList, originalOrderList: [line('tea', 5)] }),
    readSupplyReturn({ returnList: [line('tea', 1)] }),
  ].map((record) => linesOf(record)[0]?.product.quantity);
  expect(quantities).toEqual([2, 5, 1]);
});

test('the lines of weighed goods add up to the total', () => {
  const orderList = [line('cheese', 0.25, 10.5), line('olives', 0.35, 3.99)];
  const supply = readSupply({ orderList, totalAmount: 4.0215 });
  expect(listedLines(supply).map(({ lineTotal }) => lineTotal)).toEqual([2.62, 1.4]);
});

test('units are counted over all counts, deliveries and facilities', () => {
  const tea = (facilityId: string, quantity: number) => ({ productId: 'tea', facilityId, quantity });
  const supply = readSupply({
    outstandingItems: { tea: { loose: '0.1', packed: 0.2 } },
    deliveryHistory: [{ items: [tea('shop', 12), tea('store', 6)] }, { items: [tea('shop', 2.5)] }],
  });
  expect([outstandingUnits(supply, 'tea'), deliveredUnits(supply, 'tea')]).toEqual([0.3, 20.5]);
  expect([outstandingUnits(supply, 'salt'), deliveredUnits(supply, 'salt')]).toEqual([0, 0]);
});

test.each([
  [[], { amount: 240.3, creditNoteTotal: undefined }],
  [[0], { amount: 240.3, creditNoteTotal: undefined }],
  [[48, 0.1], { amount: 192.2, creditNoteTotal: 48.1 }],
  [[240.3], { amount: 0, creditNoteTotal: 240.3 }],
])('a new order with notes of %j', (applied, amounts) => {
  const { orderList } = readSupply({ orderList: [line('tea', 120), line('salt', 3, 0.1)] });
  const notes = applied.map((appliedAmount) => ({ creditNoteId: 'note', appliedAmount }));
  expect(orderAmounts(orderList, notes)).toEqual({ totalAmount: 240.3, ...amounts });
});

test('a note that covers an order to the cent leaves nothing to pay', () => {
  const { orderList } = readSupply({ orderList: [line('tea', 12, 0.8334)] });
  expect(orderAmounts(orderList, [{ creditNoteId: 'note', appliedAmount: 10 }]).amount).toBe(0);
});
