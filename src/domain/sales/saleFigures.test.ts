import { returnRefusal } from './form/originalSale';
import { readSale } from './sale';
import { getOutstandingAmount, getPaidAmount, isOnCredit, revenueOf } from './saleFigures';

test.each([
  [{ status: 'pending payment' }, 100, 0],
  [{ status: 'credit', paidAmount: 99.7 }, 0.3, 99.7],
  [{ status: 'partial', outstandingAmount: '25' }, 25, 75],
  [{ status: 'paid' }, 0, 100],
  [{ status: 'paid', outstandingAmount: 38 }, 38, 62],
])('of a sale of 100 with %j, %d is outstanding and %d paid', (fields, outstanding, paid) => {
  const sale = readSale({ totalAmount: 100, ...fields });
  expect([getOutstandingAmount(sale), getPaidAmount(sale)]).toEqual([outstanding, paid]);
  expect(isOnCredit(sale)).toBe(outstanding > 0 && fields.status !== 'pending payment');
});

test('a cancelled sale has brought nothing in that could be paid back, however its status is written', () => {
  const sales = ['cancelled', 'Cancelled', 'paid'].map((status) => readSale({ status, totalAmount: 100 }));
  expect([revenueOf(sales), sales.filter((sale) => !returnRefusal(sale)).length]).toEqual([100, 1]);
});
