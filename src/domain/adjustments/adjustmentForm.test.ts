import { readFacility } from '@/domain/facilities/facility';
import { readProduct } from '@/domain/products/product';
import {
  type AdjustmentFormLine,
  adjustmentProblem,
  directionOf,
  startAdjustmentLine,
  toAdjustment,
} from './adjustmentForm';
import { briefMoney, groupedMoney } from './adjustmentMoney';

const USER = { tenantId: 't', subLocationId: null, fName: ' Ama ', lName: 'Owusu' };
const facility = readFacility({ id: 'shop' });

function line(changes: Partial<AdjustmentFormLine>, product = {}): AdjustmentFormLine {
  const tea = { id: 'p', name: 'Tea', totalQuantity: 50, facilityBreakdown: { shop: { quantity: 10 } } };
  return { ...startAdjustmentLine(readProduct({ ...tea, ...product })), ...changes };
}

test.each([
  [line({ quantity: null }), 'Enter a number for: Tea'],
  [line({ costPrice: null }), 'Enter a number for: Tea'],
  [line({ quantity: 54006381333931 }), 'Check the quantity of: Tea'],
  [line({ quantity: 0 }), 'Quantity cannot be zero for: Tea'],
  [line({ quantity: 11, adjustmentType: 'decrease' }), 'Insufficient stock for: Tea'],
  [line({ adjustmentType: 'decrease' }, { facilityBreakdown: {} }), 'Insufficient stock for: Tea'],
  [line({ quantity: 10, adjustmentType: 'decrease' }), undefined],
  [line({ quantity: 11 }), undefined],
])('what keeps a line from being saved, %#', (one, problem) => {
  expect(adjustmentProblem({ facility, lines: [one], description: '' }, USER)).toBe(problem);
});

test('nobody without a last name can adjust', () => {
  const values = { facility, lines: [line({})], description: '' };
  expect(adjustmentProblem(values, { ...USER, lName: ' ' })).toBe('User name information is missing');
});

test('only the quantities carry a sign, and only the amounts are rounded', () => {
  const lines = [
    line(
      { quantity: 18, costPrice: 0.125 },
      { packagingUnit: 'carton', baseUnit: 'piece', unitsPerPackaging: 12 },
    ),
    line({ quantity: 3, costPrice: 4, adjustmentType: 'decrease' }),
  ];
  const sent = JSON.parse(
    JSON.stringify(toAdjustment({ facility, lines, description: ' ' }, USER, new Date())),
  );
  expect(directionOf(lines)).toBe('decrease');
  expect(sent).toMatchObject({
    fName: 'Ama',
    totalAmount: 14.25,
    amount: 14.25,
    adjustedList: [
      {
        product: {
          quantity: 18,
          costPrice: 0.125,
          amountCP: 2.25,
          displayQuantity: '1 carton and 6 pieces',
          unitType: 'packaged',
        },
      },
      {
        product: { quantity: -3, amountCP: 12, currentStock: 10, displayUnit: 'unit', lowStockThreshold: 5 },
      },
    ],
  });
  for (const absent of ['description', 'subLocationId', 'adjustedList.1.product.barcode'])
    expect(sent).not.toHaveProperty(absent);
});

test('the list and the quick form write amounts in their own ways', () => {
  expect([12, 1234.567].map(briefMoney(undefined))).toEqual(['$12', '$1234.57']);
  expect(groupedMoney('GHS')(1234.5)).toBe('GHS1,234.50');
});
