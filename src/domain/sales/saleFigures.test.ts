import { readSale } from './sale';
import { getOutstandingAmount, getPaidAmount, isOnCredit } from './saleFigures';

test.each([
  [{ status: 'pending payment' }, 100, 0],
  [{ status: 'credit', paidAmount: 40 }, 60, 40],
  [{ status: 'partial', outstandingAmount: '25' }, 25, 75],
  [{ status: 'paid' }, 0, 100],
  [{ status: 'paid', outstandingAmount: 38 }, 38, 62],
])('of a sale of 100 with %j, %d is outstanding and %d paid', (fields, outstanding, paid) => {
  const sale = readSale({ totalAmount: 100, ...fields });
  expect([getOutstandingAmount(sale), getPaidAmount(sale)]).toEqual([outstanding, paid]);
  expect(isOnCredit(sale)).toBe(outstanding > 0 && fields.status !== 'pending payment');
});
