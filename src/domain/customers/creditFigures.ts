import { roundMoney } from '@/utils/values/money';
import type { Customer } from './customer';

/** How much of a customer's credit is used and how much is left. A limit of 0 is no limit. */
export function creditFigures(customer: Customer) {
  const limit = customer.credit_limit;
  const used = customer.effective_credit || customer.current_credit;
  return { limit, used, available: Math.max(0, roundMoney(limit - used)) };
}
