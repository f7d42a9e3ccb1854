import { Refusal } from '../../http/refusal';
import { fullName, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { Debt } from './records';

const onCredit = (debt: Debt) =>
  'adjustmentType' in debt ||
  debt.paymentType === 'debt deposit' ||
  debt.splitPayments?.some((part) => part.type === 'debt deposit' && part.amount > 0);

/** All that is or was on credit, and what waits for its payment to be confirmed; the oldest first. */
export function debtsOf(place: Place, customerId?: string): Debt[] {
  return [...place.sales.values(), ...place.renderedServices.values(), ...place.manualCredits.values()]
    .filter((debt) => customerId === undefined || debt.customerId === customerId)
    .filter((debt) => debt.status === 'pending payment' || onCredit(debt))
    .sort((a, b) => Date.parse(a.timeStamp) - Date.parse(b.timeStamp));
}

/** What the debt account holds of these debts: a pending payment never entered it. */
export const owedOf = (debts: readonly Debt[]) =>
  sum(debts, (debt) => (debt.status === 'pending payment' ? 0 : debt.outstandingAmount));

export const owedBy = (place: Place, customerId: string) => owedOf(debtsOf(place, customerId));

/** What settles a debt. A pending service says that nothing is outstanding, though its total is. */
export const dueOn = (debt: Debt) =>
  debt.status === 'pending payment' ? toCents(debt.totalAmount) : debt.outstandingAmount;

/** A limit of 0 is none, and a walk-in customer has none. */
export function checkCreditLimit(place: Place, customerId: string, credit: number): void {
  const customer = place.customers.get(customerId);
  if (!customer || customer.credit_limit === 0 || credit === 0) return;
  if (toCents(owedBy(place, customerId) + credit) > customer.credit_limit) {
    throw new Refusal(400, `This exceeds the credit limit of ${fullName(customer)}`);
  }
}
