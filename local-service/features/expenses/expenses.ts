import { found, Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, fullName } from '../../ledgers';
import { add, ownerOf, type Place } from '../../world';
import { accountsOf, moveMoney, positiveCents } from '../accounts/money';
import { payingAccount } from '../accounts/withdrawals';
import { notify } from '../notifications/notify';
import type { ExpenseEntry, ExpenseType } from './records';

type TypeInput = Omit<ExpenseType, 'id'>;

export type ExpenseInput = Pick<
  ExpenseEntry,
  'expenseTypeId' | 'description' | 'paymentType' | 'accountNumber' | 'amount'
> & {
  /** The client's time; by default the time of booking. */
  date?: string;
};

export const entriesOf = (place: Place, type: ExpenseType) =>
  [...place.expenses.values()].filter((entry) => entry.expenseTypeId === type.id);

export function typeNamed(place: Place, name: string): ExpenseType | undefined {
  const wanted = name.trim().toLowerCase();
  return [...place.expenseTypes.values()].find((type) => type.name.toLowerCase() === wanted);
}

export function addExpenseType(place: Place, input: TypeInput): ExpenseType {
  checkName(place, input.name);
  return add(place.expenseTypes, input);
}

export function changeExpenseType(place: Place, type: ExpenseType, input: TypeInput): void {
  checkName(place, input.name, type);
  Object.assign(type, input);
  for (const entry of entriesOf(place, type)) entry.expenseType = type.name;
}

export function deleteExpenseType(place: Place, type: ExpenseType): void {
  if (entriesOf(place, type).length > 0) {
    throw new Refusal(409, `${type.name} has expenses and cannot be deleted`);
  }
  place.expenseTypes.delete(type.id);
}

function checkName(place: Place, name: string, own?: ExpenseType): void {
  const holder = typeNamed(place, name);
  if (holder && holder !== own) throw new Refusal(409, 'An expense type with this name already exists');
}

/** Saves an expense, and withdraws its amount from the paying account. */
export function recordExpense(place: Place, input: ExpenseInput, act: Act): ExpenseEntry {
  const { paymentType, description, date = (act.at ?? new Date()).toISOString() } = input;
  const type = found(place.expenseTypes.get(input.expenseTypeId), 'Expense type');
  const amount = positiveCents(input.amount);
  const accountNumber = paymentType === 'cash withdrawal' ? undefined : input.accountNumber;
  const id = newId();

  // The interest of a liability paid by transfer is sent as a withdrawal from an external bank account.
  const paidFromOutside =
    paymentType === 'bank withdrawal' &&
    !accountsOf(place, 'bank').some((bank) => bank.accountNumber === accountNumber);
  if (!paidFromOutside) {
    const account = payingAccount(paymentType, accountNumber);
    moveMoney(place, [{ account, amount: -amount, description }], { ...act, recordId: id });
  }
  const entry: ExpenseEntry = {
    id,
    expenseType: type.name,
    expenseTypeId: type.id,
    description,
    paymentType,
    accountNumber,
    amount,
    createdBy: fullName(act.by),
    date,
    ...ownerOf(place),
  };
  place.expenses.set(id, entry);
  notify(place, 'expense', entry, entry.amount, act);
  return entry;
}
