import type { AccountSummary } from '@/domain/accounts/account';
import { findAccount } from '@/domain/accounts/accountChoice';
import { sameId } from '@/domain/identifier';
import type { Author } from '@/domain/session/author';
import { fullNameOf } from '@/domain/shared/people';
import { exceeds, type Money } from '@/utils/values/money';
import { typedAmount } from '@/utils/values/numbers';
import { type OwnText, textOver } from '@/utils/values/ownText';
import type { ExpenseType, NewExpenseEntry } from './expense';
import { type ExpensePayment, expensePayment } from './expensePayments';

export interface ExpenseValues {
  expenseTypeId: string;
  expenseTypeName: string;
  description: OwnText;
  paymentType: ExpensePayment['value'];
  /** Both are empty for cash, and until a bank account or card terminal is chosen. */
  accountId: string;
  accountName: string;
  amount: string;
  /** When a value in the generated description last changed. The description includes this time. */
  changedAt: Date;
}

/** The form's data about the signed-in user and the business. */
export interface ExpenseSetting extends Author {
  accounts: AccountSummary | null;
  formatCurrency: Money;
}

const nameKey = ({ name }: Pick<ExpenseType, 'name'>) => name.trim().toLowerCase();

/**
 * Whether a new or changed name is already another type's. Figures are stored by name, so that both would show
 * both types' money. Types that share a name already can keep it.
 */
export function isNameTaken(name: string, types: readonly ExpenseType[], edited?: ExpenseType | null) {
  const wanted = nameKey({ name });
  if (edited && nameKey(edited) === wanted) return false;
  return types.some((type) => nameKey(type) === wanted && !sameId(type.id, edited?.id));
}

export const newExpense = (changedAt: Date): ExpenseValues => ({
  expenseTypeId: '',
  expenseTypeName: '',
  description: null,
  paymentType: 'cash withdrawal',
  accountId: '',
  accountName: '',
  amount: '',
  changedAt,
});

const amountOf = (values: ExpenseValues) => typedAmount(values.amount);

/** Undefined until an account is chosen, or if it was deleted. */
export function payingAccount(values: ExpenseValues, accounts: AccountSummary | null) {
  return findAccount(accounts, expensePayment(values.paymentType)?.kind ?? null, values.accountId);
}

/** The balance of the paying account; 0 while unknown. */
export const getAccountBalance = (values: ExpenseValues, accounts: AccountSummary | null) =>
  payingAccount(values, accounts)?.balance ?? 0;

/** The generated description. */
export function describeExpense(values: ExpenseValues, setting: ExpenseSetting): string {
  const { expenseTypeName, accountName, changedAt } = values;
  if (!expenseTypeName && !values.amount) return '';
  const parts = [
    expenseTypeName && `EXPENSE: ${expenseTypeName}`,
    amountOf(values) > 0 && `Amount: ${setting.formatCurrency(amountOf(values))}`,
    `Paid via ${expensePayment(values.paymentType)?.paidVia}${accountName && ` (${accountName})`}`,
    fullNameOf(setting) && `Recorded by: ${fullNameOf(setting)}`,
    `Date: ${changedAt.toLocaleDateString()} ${changedAt.toLocaleTimeString()}`,
  ];
  return parts.filter(Boolean).join(' | ');
}

const descriptionOf = (values: ExpenseValues, setting: ExpenseSetting) =>
  textOver(values.description, describeExpense(values, setting));

export function validateExpense(values: ExpenseValues, setting: ExpenseSetting) {
  const { accounts, formatCurrency } = setting;
  const errors: Partial<Record<keyof ExpenseValues, string>> = {};
  if (!values.expenseTypeId) errors.expenseTypeId = 'Expense type is required';
  if (!descriptionOf(values, setting).trim()) errors.description = 'Description is required';
  if (amountOf(values) <= 0) return { ...errors, amount: 'Valid amount is required' };
  if (values.paymentType !== 'cash withdrawal' && !payingAccount(values, accounts))
    errors.accountId = 'Please select an account';
  // If the app doesn't know of any balance, the service decides.
  const balance = getAccountBalance(values, accounts);
  if (balance > 0 && exceeds(amountOf(values), balance))
    errors.amount = `Insufficient balance. Available: ${formatCurrency(balance)}`;
  return errors;
}

/** @param setting with the current accounts: the service identifies the paying one by its number */
export function toExpenseEntry(values: ExpenseValues, setting: ExpenseSetting, now: Date): NewExpenseEntry {
  return {
    expenseType: values.expenseTypeName,
    expenseTypeId: values.expenseTypeId,
    description: descriptionOf(values, setting),
    paymentType: values.paymentType,
    accountNumber: payingAccount(values, setting.accounts)?.accountNumber || undefined,
    amount: amountOf(values),
    createdBy: fullNameOf(setting) || 'System',
    date: now.toISOString(),
    tenantId: setting.tenantId,
    subLocationId: setting.subLocationId ?? undefined,
  };
}
