import type { Customer } from '@/domain/customers/customer';
import { fullNameOf } from '@/domain/shared/people';
import { type Money, roundMoney } from '@/utils/values/money';
import { typedAmount } from '@/utils/values/numbers';
import { type OwnText, textOver } from '@/utils/values/ownText';

export interface ManualCreditForm {
  customer: Customer | null;
  amount: string;
  reason: OwnText;
  notes: string;
}

/**
 * "ADJ-LOYW3V28-4K0Z9A". The service books a reference only once, so that a repeated request adds nothing.
 *
 * @param chance from 0 up to 1
 */
export function referenceNumberAt(milliseconds: number, chance: number): string {
  const random = Math.floor(chance * 36 ** 6)
    .toString(36)
    .padStart(6, '0');
  return `ADJ-${milliseconds.toString(36)}-${random}`.toUpperCase();
}

/** 0 if it is empty or not a number. */
export const amountOf = (form: Pick<ManualCreditForm, 'amount'>) => typedAmount(form.amount);

/** The reason that is generated from customer and amount. */
export function writtenReason(form: ManualCreditForm, money: Money): string {
  if (!form.customer) return '';
  const name = fullNameOf(form.customer);
  return amountOf(form) > 0
    ? `Credit added to ${name}'s account: ${money(amountOf(form))}`
    : `Manual credit adjustment for ${name}`;
}

export const reasonOf = (form: ManualCreditForm, money: Money) =>
  textOver(form.reason, writtenReason(form, money));

export function validateManualCredit(form: ManualCreditForm, money: Money) {
  return {
    customer: form.customer ? undefined : 'Please select a customer',
    amount: amountOf(form) > 0 ? undefined : 'Please enter a valid amount greater than 0',
    reason: reasonOf(form, money).trim() ? undefined : 'Please enter a reason for the adjustment',
  };
}

/** A customer's credit and debt before and after an amount is added. */
export function creditPreview({ current_credit: credit, current_debt: debt = 0 }: Customer, amount: number) {
  return {
    credit,
    debt,
    newCredit: roundMoney(credit + amount),
    newDebt: Math.max(0, roundMoney(debt - amount)),
  };
}

export function toAdjustment(form: ManualCreditForm, referenceNumber: string, money: Money) {
  return {
    customerId: form.customer?.id ?? '',
    adjustmentType: 'add' as const,
    amount: amountOf(form),
    reason: `${reasonOf(form, money)} (Ref: ${referenceNumber})`,
    referenceNumber,
    notes: form.notes ? `[Ref: ${referenceNumber}] ${form.notes}` : `Reference: ${referenceNumber}`,
  };
}
