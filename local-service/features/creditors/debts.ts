import { Refusal } from '../../http/refusal';
import { fullName, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { Debt } from './records';

const onCredit = (debt: Debt) =>
  'adjustmentType' in debt ||
  debt.paymentType === 'debt deposit' ||
  debt.splitPayments?.some((part) => part.type === 'debt deposit' && part.amount > 0);

/** Everything that is or was on credit, including pending payments, oldest first. */
export function debtsOf(place: Place, customerId?: string): Debt[] {
  return [...place.sales.values(), ...place.renderedServices.values(), ...place.manualCredits.values()]
    .filter((debt) => customerId === undefined || debt.customerId === customerId)
    .filter((debt) => debt.status === 'pending payment' || onCredit(debt))
    .sort((a, b) => Date.parse(a.timeStamp) - Date.parse(b.timeStamp));
}

/** The debt account's total for these debts. Pending payments were never booked on it. */
export const owedOf = (debts: readonly Debt[]) =>
  sum(debts, (debt) => (debt.status === 'pending payment' ? 0 : debt.outstandingAmount));

export const owedBy = (place: Place, customerId: string) => owedOf(debtsOf(place, customerId));

/** The amount that settles a debt. Pending services have an outstanding amount of 0, but are due in full. */
export const dueOn = (debt: Debt) =>
  debt.status === 'pending payment' ? toCents(debt.totalAmount) : debt.outstandingAmount;

/** A limit of 0 means unlimited, and walk-in customers have none. */
export function checkCreditLimit(place: Place, customerId: string, credit: number): void {
  const customer = place.customers.get(customerId);
  if (!customer || customer.credit_limit === 0 || credit === 0) return;
  if (toCents(owedBy(place, customerId) + credit) > customer.credit_limit) {
    throw new Refusal(400, `This exceeds the credit limit of ${fullName(customer)}`);
  }
}
