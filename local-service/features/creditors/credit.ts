import { Refusal } from '../../http/refusal';
import { type Act, fullName, signed, toCents } from '../../ledgers';
import { add, type Place } from '../../world';
import { customerName } from '../accounts/bills';
import { moveMoney } from '../accounts/money';
import { customerOf } from '../customers/customers';
import { debtsOf, dueOn, owedBy, owedOf } from './debts';
import type { Debt, ManualAdjustment } from './records';

/** Records a payment towards a debt. Moves no money: the app has already booked both movements. */
export function reportPayment(debt: Debt, amount: number): void {
  const left = toCents(dueOn(debt) - amount);
  if (left < 0) throw new Refusal(400, 'The payment is more than what is outstanding');
  if (left > 0 && debt.status === 'pending payment') {
    throw new Refusal(400, 'A pending payment can only be confirmed in full');
  }
  debt.paidAmount = toCents(debt.paidAmount + amount);
  debt.outstandingAmount = left;
  debt.status = left > 0 ? 'partial' : 'paid';
  if ('isReconciled' in debt) debt.isReconciled = left === 0;
}

/** Spreads a payment over a customer's open debts, oldest first. Returns how many were affected. */
export function reportBulkPayment(place: Place, customerId: string, amount: number): number {
  const open = debtsOf(place, customerId).filter((debt) => owedOf([debt]) > 0);
  if (amount > owedOf(open)) throw new Refusal(400, 'The payment is more than the customer owes');
  let left = amount;
  let touched = 0;
  for (const debt of open) {
    if (left === 0) break;
    const part = Math.min(left, debt.outstandingAmount);
    reportPayment(debt, part);
    left = toCents(left - part);
    touched += 1;
  }
  return touched;
}

export type CreditInput = Pick<
  ManualAdjustment,
  'customerId' | 'amount' | 'reason' | 'notes' | 'referenceNumber'
>;

export function addManualCredit(place: Place, input: CreditInput, act: Act): ManualAdjustment {
  const { amount, referenceNumber, reason } = input;
  const customer = customerOf(place, input.customerId);
  if (
    referenceNumber &&
    [...place.manualCredits.values()].some((one) => one.referenceNumber === referenceNumber)
  ) {
    throw new Refusal(409, 'This credit has already been added');
  }
  const previousBalance = owedBy(place, customer.id);
  const { by, at } = signed(act);
  const credit = add(place.manualCredits, {
    ...input,
    ...by,
    subLocationId: place.tenant.subLocationId,
    customerFName: customer.fName,
    customerLName: customer.lName,
    adjustmentType: 'add',
    previousBalance,
    newBalance: toCents(previousBalance + amount),
    adjustedBy: fullName(by),
    status: 'credit',
    isReconciled: false,
    paidAmount: 0,
    outstandingAmount: amount,
    timeStamp: at,
    createdAt: at,
  });
  const description = `Credit for ${customerName(credit)}: ${reason}`;
  moveMoney(place, [{ account: { kind: 'debt' }, amount, description }], { ...act, recordId: credit.id });
  return credit;
}

export function deleteManualCredit(place: Place, credit: ManualAdjustment, act: Act): void {
  if (credit.paidAmount > 0)
    throw new Refusal(409, 'Credit on which something has been paid cannot be deleted');
  const description = `Credit for ${customerName(credit)} deleted`;
  moveMoney(place, [{ account: { kind: 'debt' }, amount: -credit.amount, description }], {
    ...act,
    recordId: credit.id,
  });
  place.manualCredits.delete(credit.id);
}
