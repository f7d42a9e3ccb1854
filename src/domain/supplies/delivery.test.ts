import { readFacility } from '@/domain/facilities/facility';
import {
  addAllocation,
  amountProblem,
  type DeliveryLine,
  deliveredItemsOf,
  deliveryLines,
  deliveryProblem,
  stepAllocation,
} from './delivery';
import { TEA, teaDelivery, teaSupply } from './testing';

const front = readFacility({ id: 'front' });
const store = readFacility({ id: 'store' });
const only = (line: DeliveryLine | null | undefined) => line as DeliveryLine;
const thirtyToCome = () => only(deliveryLines(teaSupply({ outstandingItems: { tea: { a: 18, b: 12 } } }))[0]);

test.each([
  ['nothing yet', {}, [120]],
  ['what the service expects', { outstandingItems: { tea: { a: 18, b: 12 } } }, [30]],
  ['every item of a delivery', { deliveryHistory: [teaDelivery({ front: 36, store: 12 })] }, [72]],
  [
    'a product of two lines once',
    { orderList: [{ product: TEA }, { product: { ...TEA, quantity: 5 } }] },
    [125],
  ],
  ['nothing twice', { deliveryHistory: [teaDelivery({ front: 60, store: 60 })] }, []],
])('the units to come count %s', (_, fields, units) => {
  const lines = deliveryLines(teaSupply({ status: 'partial', ...fields }));
  expect(lines.map((line) => line.totalOutstandingUnits)).toEqual(units);
});

test('packs are allocated as base units, loose units after the last pack, and never more than is left', () => {
  const two = only(addAllocation(thirtyToCome(), front, 2));
  const five = only(addAllocation(two, store, 5));
  expect(five.allocations).toMatchObject([{ quantity: 24 }, { quantity: 5 }]);
  const all = stepAllocation(five, 'store', 2);
  expect(deliveredItemsOf([all])).toMatchObject([
    { facilityId: 'front', quantity: 24, displayQuantity: 2, displayUnit: 'carton', costPrice: 2 },
    { facilityId: 'store', quantity: 6, displayQuantity: 0.5 },
  ]);
  expect(addAllocation(all, front, 1)).toBeNull();
});

test('less than a pack is entered in base units, whatever was entered before', () => {
  const supply = teaSupply({ outstandingItems: { tea: { a: 4 } } });
  const four = only(deliveryLines(supply, { tea: { allocations: [], inputMode: 'display' } })[0]);
  expect(deliveredItemsOf([only(addAllocation(four, front, 2))])).toMatchObject([
    { quantity: 2, displayQuantity: 2, displayUnit: 'unit' },
  ]);
});

test.each([
  ['2.3 cartons', 120, {}, 2.3, true],
  ['2.5 cartons', 120, {}, 2.5, false],
  ['2.3 cartons by weight', 120, { allowFractionalQuantity: true }, 2.3, false],
  ['2.3 cartons of who knows what', 120, { allowFractionalQuantity: undefined }, 2.3, false],
  ["a part of an older order's broken rest", 27.6, {}, 1.3, true],
  ['all of it', 27.6, {}, 2.3, false],
  ['more than all of it', 0.6, {}, 1, false],
])('%s: %d units to come', (_, quantity, fields, amount, isRefused) => {
  const supply = teaSupply({ orderList: [{ product: { ...TEA, ...fields, quantity } }] });
  const line = only(deliveryLines(supply)[0]);
  expect(Boolean(amountProblem(line, amount))).toBe(isRefused);
});

test('a broken piece is only delivered with all others, also if they go elsewhere', () => {
  const supply = teaSupply({ orderList: [{ product: { ...TEA, quantity: 27.6 } }] });
  const one = only(addAllocation(only(deliveryLines(supply)[0]), front, 1));
  const all = only(addAllocation(one, store, 2));
  const less = stepAllocation(all, 'front', -1);
  expect([one, all, less].map(deliveryProblem)).toEqual([
    undefined,
    undefined,
    'This product is sold in whole units only',
  ]);
});

test('a fraction is sent as it is, an allocation of nothing not at all', () => {
  const line = only(addAllocation({ ...thirtyToCome(), inputMode: 'units' }, front, 0.5));
  expect(deliveredItemsOf([line])).toMatchObject([{ quantity: 0.5, displayQuantity: 0.5 }]);
  expect(deliveredItemsOf([stepAllocation(line, 'front', -1)])).toEqual([]);
});
