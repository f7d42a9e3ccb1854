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
  accountNumber: string;
  accountName: string;
  amount: string;
}

export const NEW_EXPENSE: ExpenseValues = {
  expenseTypeId: '',
  expenseTypeName: '',
  description: '',
  paymentType: 'cash withdrawal',
  accountNumber: '',
  accountName: '',
  amount: '',
};

const amountOf = (values: ExpenseValues) => typedAmount(values.amount);

/** What the paying account holds; 0 while that isn't known. */
export function getAccountBalance(values: ExpenseValues, accounts: AccountSummary | null): number {
  const kind = expensePayment(values.paymentType)?.kind ?? null;
  return findAccount(accounts, kind, values.accountNumber, 'accountNumber')?.balance ?? 0;
}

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
  if (values.paymentType !== 'cash withdrawal' && !values.accountNumber)
    errors.accountNumber = 'Please select an account';
  // Where the app knows of no money, the service decides.
  const balance = getAccountBalance(values, accounts);
  if (balance > 0 && exceeds(amountOf(values), balance))
    errors.amount = `Insufficient balance. Available: ${formatCurrency(balance)}`;
  return errors;
}

export function toExpenseEntry(values: ExpenseValues, author: Author, now: Date): NewExpenseEntry {
  return {
    expenseType: values.expenseTypeName,
    expenseTypeId: values.expenseTypeId,
    description: values.description,
    paymentType: values.paymentType,
    accountNumber: values.accountNumber || undefined,
    amount: amountOf(values),
    createdBy: fullNameOf(author) || 'System',
    date: now.toISOString(),
    tenantId: author.tenantId,
    subLocationId: author.subLocationId ?? undefined,
  };
}
