import type { AccountSummary } from '@/domain/accounts/account';
import { findAccount } from '@/domain/accounts/accountChoice';
import type { Author } from '@/domain/session/author';
import { fullNameOf } from '@/domain/shared/people';
import { exceeds, type Money } from '@/utils/values/money';
import { typedAmount } from '@/utils/values/numbers';
import type { NewExpenseEntry } from './expense';
import { type ExpensePayment, expensePayment } from './expensePayments';

export interface ExpenseValues {
  expenseTypeId: string;
  expenseTypeName: string;
  description: string;
  paymentType: ExpensePayment['value'];
  /** Both are empty for cash, and until a bank account or card terminal is chosen. */
  accountId: string;
  accountName: string;
  amount: string;
}

export const NEW_EXPENSE: ExpenseValues = {
  expenseTypeId: '',
  expenseTypeName: '',
  description: '',
  paymentType: 'cash withdrawal',
  accountId: '',
  accountName: '',
  amount: '',
};

const amountOf = (values: ExpenseValues) => typedAmount(values.amount);

/** None until it is chosen, or once it has gone. */
export function payingAccount(values: ExpenseValues, accounts: AccountSummary | null) {
  return findAccount(accounts, expensePayment(values.paymentType)?.kind ?? null, values.accountId);
}

/** What the paying account holds; 0 while that isn't known. */
export const getAccountBalance = (values: ExpenseValues, accounts: AccountSummary | null) =>
  payingAccount(values, accounts)?.balance ?? 0;

/** The description that the form writes by itself. With neither a type nor an amount it leaves what is there. */
export function describeExpense(
  values: ExpenseValues,
  author: Author,
  formatCurrency: Money,
  now: Date,
): string {
  const { expenseTypeName, accountName } = values;
  if (!expenseTypeName && !values.amount) return values.description;
  const parts = [
    expenseTypeName && `EXPENSE: ${expenseTypeName}`,
    amountOf(values) > 0 && `Amount: ${formatCurrency(amountOf(values))}`,
    `Paid via ${expensePayment(values.paymentType)?.paidVia}${accountName && ` (${accountName})`}`,
    fullNameOf(author) && `Recorded by: ${fullNameOf(author)}`,
    `Date: ${now.toLocaleDateString()} ${now.toLocaleTimeString()}`,
  ];
  return parts.filter(Boolean).join(' | ');
}

export function validateExpense(
  values: ExpenseValues,
  accounts: AccountSummary | null,
  formatCurrency: Money,
) {
  const errors: Partial<Record<keyof ExpenseValues, string>> = {};
  if (!values.expenseTypeId) errors.expenseTypeId = 'Expense type is required';
  if (!values.description.trim()) errors.description = 'Description is required';
  if (amountOf(values) <= 0) return { ...errors, amount: 'Valid amount is required' };
  if (values.paymentType !== 'cash withdrawal' && !payingAccount(values, accounts))
    errors.accountId = 'Please select an account';
  // Where the app knows of no money, the service decides.
  const balance = getAccountBalance(values, accounts);
  if (balance > 0 && exceeds(amountOf(values), balance))
    errors.amount = `Insufficient balance. Available: ${formatCurrency(balance)}`;
  return errors;
}

/** @param accounts as they are now: the service finds the paying one by its number */
export function toExpenseEntry(
  values: ExpenseValues,
  accounts: AccountSummary | null,
  author: Author,
  now: Date,
): NewExpenseEntry {
  return {
    expenseType: values.expenseTypeName,
    expenseTypeId: values.expenseTypeId,
    description: values.description,
    paymentType: values.paymentType,
    accountNumber: payingAccount(values, accounts)?.accountNumber || undefined,
    amount: amountOf(values),
    createdBy: fullNameOf(author) || 'System',
    date: now.toISOString(),
    tenantId: author.tenantId,
    subLocationId: author.subLocationId ?? undefined,
  };
}
