import { Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, signed, toCents } from '../../ledgers';
import { add, ownerOf, type Place } from '../../world';
import { accountOf, moveMoney, positiveCents } from '../accounts/money';
import { payingAccount } from '../accounts/withdrawals';
import type { Liability, LiabilityInput, LiabilityTransaction } from './records';

export type LiabilityChange = Pick<
  LiabilityTransaction,
  'paymentType' | 'amount' | 'paymentMethod' | 'accountNumber' | 'description' | 'reference_number'
>;

/** No money moves: the app deposits a loan itself before it creates the liability. */
export function addLiability(place: Place, input: LiabilityInput, remaining: number, act: Act): Liability {
  if (remaining > input.initial_amount) {
    throw new Refusal(400, 'The remaining amount cannot exceed the initial amount');
  }
  const { at } = signed(act);
  const isTax = input.liability_type === 'tax';
  return add(place.liabilities, {
    ...input,
    ...ownerOf(place),
    // The app adds " Tax Liability".
    tax_type: isTax ? place.tenant.tax_name.replace(/ Tax$/, '') : undefined,
    ...amountsOf(input, remaining),
    is_system_generated: isTax,
    created_by: isTax ? null : act.by.id,
    createdAt: at,
    updatedAt: at,
  });
}

/** The remaining amount is stored as sent. */
export function changeLiability(
  liability: Liability,
  input: LiabilityInput,
  remaining: number,
  act: Act,
): Liability {
  refuseTax(liability);
  refuseTax(input);
  const amounts = amountsOf(input, remaining);
  return Object.assign(liability, input, amounts, { updatedAt: signed(act).at });
}

export function deleteLiability(place: Place, liability: Liability): void {
  refuseTax(liability);
  place.liabilities.delete(liability.id);
}

export function refuseTax({ liability_type }: LiabilityInput): void {
  if (liability_type === 'tax') {
    throw new Refusal(400, 'A tax liability is kept by the service: it can only be paid or adjusted');
  }
}

/** A payment reduces the debt, and is withdrawn. An adjustment increases the debt, and moves no money. */
export function adjustLiability(
  place: Place,
  liability: Liability,
  change: LiabilityChange,
  act: Act,
): LiabilityTransaction {
  const { paymentType, description, reference_number } = change;
  const amount = positiveCents(change.amount);
  const remaining = toCents(liability.remaining_amount + (paymentType === 'payment' ? -amount : amount));
  if (remaining < 0) throw new Refusal(400, 'The payment is more than is owed');
  const id = newId();
  const source = paymentType === 'payment' ? pay(place, liability, change, { ...act, recordId: id }) : {};

  const { by, at } = signed(act);
  const unsettled = remaining < liability.initial_amount ? 'partially_paid' : 'unpaid';
  Object.assign(liability, amountsOf(liability, remaining));
  liability.status = remaining === 0 ? 'paid' : unsettled;
  liability.updatedAt = at;
  const transaction = {
    id,
    liabilityId: liability.id,
    liability_type: liability.liability_type,
    tax_type: liability.tax_type,
    tax_name: liability.tax_type && liability.name,
    amount,
    paymentType,
    ...source,
    description,
    reference_number,
    ...by,
    createdAt: at,
  };
  place.liabilityHistory.push(transaction);
  return transaction;
}

/** Withdraws a payment from its account, and returns the source for the transaction. */
function pay(place: Place, { name }: Liability, change: LiabilityChange, act: Act & { recordId: string }) {
  const { paymentMethod, amount, description = `Payment for ${name}` } = change;
  if (!paymentMethod) throw new Refusal(400, 'Payment method is required');
  if (paymentMethod === 'transfer') return { paymentMethod };
  const account = accountOf(place, payingAccount(paymentMethod, change.accountNumber));
  moveMoney(place, [{ account, amount: -amount, description }], act);
  return { paymentMethod, accountId: account.id, accountNumber: account.accountNumber || undefined };
}

const amountsOf = ({ initial_amount }: LiabilityInput, remaining: number) => ({
  remaining_amount: remaining,
  paid_amount: Math.max(0, toCents(initial_amount - remaining)),
});
