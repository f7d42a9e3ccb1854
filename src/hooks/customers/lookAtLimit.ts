import type { Customer } from '@/domain/customers/customer';
import { checkCreditLimit } from '@/domain/shared/checkout';
import { CHANGED_TEXT } from '@/services/core/lookFirst';
import { forChange } from '@/services/core/oneRecord';
import { ServiceError } from '@/utils/failures/failures';
import { readCustomer } from './useCustomers';

/**
 * Comes before something is sold on credit, and fails when others have used up the customer's limit since the form read
 * it.
 *
 * @param renew takes the newest figures over, so that the form shows them
 */
export async function lookAtLimit(
  customer: Customer | null,
  onCredit: number,
  renew: (newest: Customer) => void,
) {
  if (!customer || !checkCreditLimit(customer, onCredit)) return;
  const newest = await forChange(readCustomer(customer.id));
  if (!checkCreditLimit(newest, onCredit)?.isExceeded) return;
  renew(newest);
  throw new ServiceError(CHANGED_TEXT, 'unknown', undefined, 'refused');
}
