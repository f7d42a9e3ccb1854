import type { Customer } from '@/domain/customers/customer';
import { checkCreditLimit } from '@/domain/shared/checkout';
import { lookFirst } from '@/services/core/lookFirst';
import { readCustomer } from './useCustomers';

/**
 * Call this before a sale on credit. Throws if the customer was deleted, or if their newest figures would
 * exceed the limit, unlike those in the form: see `lookFirst`.
 *
 * @param renew updates the figures in the form
 */
export async function lookAtLimit(
  customer: Customer | null,
  onCredit: number,
  renew: (newest: Customer) => void,
) {
  if (!customer || onCredit <= 0) return;
  await lookFirst({
    shown: customer,
    read: () => readCustomer(customer.id),
    figures: (row) => [checkCreditLimit(row, onCredit)?.isExceeded ?? false],
    renew,
  });
}
