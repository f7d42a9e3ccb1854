import { readCustomer } from '@/domain/customers/customer';
import { calculateTotal, checkCreditLimit, discountProblem, taxOf } from './checkout';

test('the tax comes before the discount', () => {
  expect(calculateTotal(100, 10, 20)).toEqual({ subtotal: 100, tax: 10, discount: 20, total: 90 });
  expect(taxOf({ is_tax_enabled: true })).toEqual({ isEnabled: true, name: '', percent: 0 });
});

test.each([
  [-0.01, 'Discount must be between 0 and 1.07'],
  [0, undefined],
  [1.07, undefined],
  [1.08, 'Discount must be between 0 and 1.07'],
])('a discount of %d on 1.06875', (discount, problem) => {
  const totals = calculateTotal(0.95, 12.5, discount);
  expect(discountProblem(totals, (amount) => amount.toFixed(2))).toBe(problem);
  if (!problem) expect(totals.total).toBeGreaterThanOrEqual(0);
});

test.each([
  [{ credit_limit: 0.3, current_credit: 0.1 }, 0.2, { isExceeded: false, rest: 0 }],
  [{ credit_limit: 0.3, current_credit: 0.1 }, 0.21, { isExceeded: true }],
  [{ credit_limit: 500, current_credit: 300, effective_credit: 0 }, 50, { rest: 150 }],
  [{ credit_limit: 500, current_credit: 300, effective_credit: 250 }, 50, { rest: 200 }],
])('credit of %j with %d more', (customer, amount, expected) => {
  expect(checkCreditLimit(readCustomer(customer), amount)).toMatchObject(expected);
});

test('no limit applies without a customer, a limit or credit', () => {
  expect(checkCreditLimit(null, 10)).toBeNull();
  expect(checkCreditLimit(readCustomer({ current_credit: 900 }), 10)).toBeNull();
  expect(checkCreditLimit(readCustomer({ credit_limit: 5, current_credit: 9 }), 0)).toBeNull();
});
