import type { Customer } from '@/domain/customers/customer';
import { checkCreditLimit } from '@/domain/shared/checkout';
import { CHANGED_TEXT, newestOf } from '@/services/core/lookFirst';
import { overtaken } from '@/utils/failures/failures';
import { loadCustomer } from './useCustomers';

/**
 * Call this before a sale on credit. Throws if the customer's newest figures would exceed the limit, unlike
 * those in the form.
 *
 * @param renew updates the figures in the form
 */
export async function lookAtLimit(
  customer: Customer | null,
  onCredit: number,
  renew: (newest: Customer) => void,
) {
  if (!customer || onCredit <= 0) return;
  const [newest = customer] = await newestOf([customer], ({ id }) => loadCustomer(id));
  const isExceeded = (row: Customer) => checkCreditLimit(row, onCredit)?.isExceeded ?? false;
  if (isExceeded(newest) === isExceeded(customer)) return;
  renew(newest);
  throw overtaken(CHANGED_TEXT);
}
