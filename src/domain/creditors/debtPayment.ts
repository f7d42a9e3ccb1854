import type { AccountSummary } from '@/domain/accounts/account';
import {
  findAccount,
  type KindedAccount,
  kindOfPayment,
  numberedAccount,
} from '@/domain/accounts/accountChoice';
import { exceeds, roundMoney, sumMoney, toCents } from '@/utils/values/money';
import { exact, parseTypedNumber, sumOf, typedAmount } from '@/utils/values/numbers';
import { NOTHING_OWED } from '@/utils/values/typedProblems';
import { paidOf } from './creditDisplay';
import {
  type AggregatedCreditor,
  type CreditRecord,
  creditKindOf,
  isPendingPayment,
  newestFirst,
} from './creditRecord';

export type PaymentMethod = 'cash' | 'bank' | 'pos';

export type CreditRecordType = 'sale' | 'service' | 'manual_adjustment' | 'sub_location_manual_adjustment';

/** The form values of a payment towards one debt or a whole balance. */
export interface DebtPaymentForm {
  amount: string;
  paymentType: PaymentMethod;
  /** The chosen bank account or card terminal. While another kind is shown, it is kept but not paid into. */
  account: Pick<KindedAccount, 'id' | 'kind'> | null;
  description: string;
}

type Awaited = Pick<CreditRecord, 'paymentType' | 'accountId' | 'accountNumber'>;

/** The expected method of a pending payment; cash if the record names none of the three. */
export function expectedMethod({ paymentType }: Awaited): PaymentMethod {
  const kind = kindOfPayment(paymentType);
  return kind === 'bank' || kind === 'pos' ? kind : 'cash';
}

/** The account that should receive a pending payment, as chosen in the form; undefined if it was deleted. */
export function expectedAccount(summary: AccountSummary | null, record: Awaited) {
  const { accountId, accountNumber } = record;
  const kind = expectedMethod(record);
  const account = findAccount(summary, kind, accountId) ?? numberedAccount(summary, kind, accountNumber);
  return account && { id: account.id, kind };
}

/** The highest amount that can be paid, and the message for anything above. */
export interface PaymentLimit {
  amount: number;
  message: string;
}

export function validateDebtPayment(form: DebtPaymentForm, limit: PaymentLimit) {
  const lacksAccount = form.paymentType !== 'cash' && !form.account;
  return {
    amount: amountError(form.amount, limit),
    account: lacksAccount ? 'Account selection is required' : undefined,
  };
}

function amountError(text: string, limit: PaymentLimit): string | undefined {
  if (!exceeds(limit.amount, 0)) return NOTHING_OWED;
  const amount = text.trim() === '' ? 0 : parseTypedNumber(text);
  if (amount === null) return 'Enter a number';
  if (exceeds(amount, limit.amount)) return limit.message;
  return amount > 0 ? undefined : 'Amount must be greater than 0';
}

/** Whether a typed amount is the whole debt, as displayed. */
export function paysInFull(text: string, debt: number): boolean {
  return toCents(typedAmount(text)) === toCents(debt);
}

/** The amount to send. Paying the displayed amount also settles a debt's fractions of a cent. */
export function amountToSend(text: string, debt: number): number {
  return paysInFull(text, debt) ? debt : typedAmount(text);
}

/** The id of the chosen account; empty while it is only kept. */
export const chosenAccountId = ({
  account,
  paymentType,
}: Pick<DebtPaymentForm, 'account' | 'paymentType'>) => (account?.kind === paymentType ? account.id : '');

/** The account that receives the money. Throws if the business has none that matches the form. */
export function receivingAccount(summary: AccountSummary | null, form: DebtPaymentForm): KindedAccount {
  const account = findAccount(summary, form.paymentType, chosenAccountId(form));
  if (form.paymentType === 'cash') {
    if (!account?.id) throw new Error('Cash account not configured.');
    return { ...account, accountNumber: '' };
  }
  if (!account?.accountNumber) throw new Error('Account number not found');
  return account;
}

export function debtAccount(summary: AccountSummary | null): KindedAccount {
  const account = findAccount(summary, 'debt');
  if (!account?.id) throw new Error('Debt account not configured.');
  return account;
}

/** The type of a debt in the report of a payment. For manual credit it depends on the user's place. */
export function recordTypeOf(record: CreditRecord, isBranch: boolean): CreditRecordType {
  const kind = creditKindOf(record);
  if (kind === 'sales') return 'sale';
  if (kind === 'services') return 'service';
  if (kind === 'manual') return isBranch ? 'sub_location_manual_adjustment' : 'manual_adjustment';
  throw new Error('Unknown creditor source type');
}

/** The service's totals of a customer. If they include all records, rounded or not, some are subtracted. */
function sumsWithout(customer: AggregatedCreditor, left: readonly CreditRecord[]) {
  const rest = (total: number, amountOf: (record: CreditRecord) => number) => {
    const sum = [sumMoney, sumOf].find((of) => toCents(of(customer.records, amountOf)) === toCents(total));
    return sum ? exact(total - sum(left, amountOf)) : total;
  };
  return {
    totalOutstanding: rest(customer.totalOutstanding, (record) => record.outstandingAmount),
    totalOriginalAmount: rest(customer.totalOriginalAmount, (record) => record.totalAmount),
    totalPaidAmount: rest(customer.totalPaidAmount, (record) => record.paidAmount ?? 0),
  };
}

/** A customer's totals without pending payments: those are in the list of records, but aren't owed. */
export function withoutPending(customer: AggregatedCreditor): AggregatedCreditor {
  return { ...customer, ...sumsWithout(customer, customer.records.filter(isPendingPayment)) };
}

/** What one payment can settle: only a customer's open debts. Null if there are none. */
export function payableBalance(customer: AggregatedCreditor): AggregatedCreditor | null {
  const isOpen = (record: CreditRecord) => !isPendingPayment(record) && exceeds(record.outstandingAmount, 0);
  const records = customer.records.filter(isOpen);
  const closed = customer.records.filter((record) => !isOpen(record));
  const sums = sumsWithout(customer, closed);
  if (!exceeds(sums.totalOutstanding, 0)) return null;
  return { ...customer, ...sums, records, recordCount: customer.recordCount - closed.length };
}

/**
 * What a payment has changed in debts, by their keys. These are new values, not differences: after a lost
 * response, the rows may include the payment already.
 */
export type PaidDebts = ReadonlyMap<string, PaidDebt>;

type PaidDebt = Pick<Required<CreditRecord>, 'status' | 'paidAmount' | 'outstandingAmount'>;

/** The changes after a payment that leaves this much of the debts. It settles the oldest first. */
export function paidDebts(debts: readonly CreditRecord[], left: number): PaidDebts {
  const paid = new Map<string, PaidDebt>();
  let rest = roundMoney(left);
  for (const debt of newestFirst(debts)) {
    const outstandingAmount = Math.min(debt.outstandingAmount, rest);
    rest = exact(rest - outstandingAmount);
    if (!exceeds(debt.outstandingAmount, outstandingAmount)) continue;
    const status = outstandingAmount > 0 ? 'partial' : 'paid';
    paid.set(debt.key, { status, outstandingAmount, paidAmount: paidOf({ ...debt, outstandingAmount }) });
  }
  return paid;
}

/** A customer after payments. */
export function withPaid(customer: AggregatedCreditor, paid: PaidDebts): AggregatedCreditor {
  if (!customer.records.some(({ key }) => paid.has(key))) return customer;
  const records = customer.records.map((record) => ({ ...record, ...paid.get(record.key) }));
  const owed = records.filter((record) => !isPendingPayment(record));
  const totalOutstanding = sumMoney(owed, (record) => record.outstandingAmount);
  const totalPaidAmount = roundMoney(customer.totalOriginalAmount - totalOutstanding);
  return { ...customer, records, totalOutstanding, totalPaidAmount };
}
