import type { Customer } from '@/domain/customers/customer';
import { checkCreditLimit } from '@/domain/shared/checkout';
import { lookFirst } from '@/services/core/lookFirst';
import { readCustomer } from './useCustomers';

/**
 * Comes before something is sold on credit, and fails when the customer has gone, or since the form read it has come to a
 * limit that this would exceed: see `lookFirst`.
 *
 * @param renew takes the newest figures over, so that the form shows them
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
