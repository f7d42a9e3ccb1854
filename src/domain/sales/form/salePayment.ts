import type { AccountSummary } from '@/domain/accounts/account';
import { accountsOfKind, type KindedAccount, kindOfPayment } from '@/domain/accounts/accountChoice';
import type { PaymentType } from '@/domain/accounts/paymentType';
import { checkCreditLimit } from '@/domain/shared/checkout';
import { exact, sumOf, typedAmount } from '@/utils/values/numbers';
import {
  nextKey,
  type SaleEntries,
  type SaleFormType,
  type SaleSetting,
  type SplitEntry,
} from './saleEntries';
import { saleTotals } from './saleTotals';

interface PaymentOption {
  type: PaymentType;
  label: string;
}

export const CREDIT = 'debt deposit';

const PART_OPTIONS: PaymentOption[] = [
  { type: 'cash deposit', label: 'Cash' },
  { type: 'bank deposit', label: 'Bank' },
  { type: 'pos deposit', label: 'POS' },
  { type: CREDIT, label: 'Credit' },
];

export const PAYMENT_OPTIONS: Record<SaleFormType, PaymentOption[]> = {
  sale: [...PART_OPTIONS, { type: 'split', label: 'Split' }],
  return: [
    { type: 'cash withdrawal', label: 'Cash Refund' },
    { type: 'bank withdrawal', label: 'Bank Refund' },
    { type: 'pos withdrawal', label: 'POS Refund' },
  ],
};

/** Bank accounts and card terminals come in numbers; of the other kinds there is one. */
export function isNumbered(type: PaymentType): boolean {
  const kind = kindOfPayment(type);
  return kind === 'bank' || kind === 'pos';
}

export function getAvailableAccountsForType(accounts: AccountSummary | null, type: PaymentType) {
  return accountsOfKind(accounts, kindOfPayment(type));
}

/** The account that takes a payment: the chosen one, and none once that has gone. Until one is chosen it is the first. */
export function accountOf(accounts: AccountSummary | null, type: PaymentType, chosenId: string) {
  const options = getAvailableAccountsForType(accounts, type);
  return isNumbered(type) && chosenId ? options.find(({ id }) => id === chosenId) : options[0];
}

/** Another type takes the first account of its kind, unless the chosen one is of that kind. */
export function accountIdFor(accounts: AccountSummary | null, type: PaymentType, chosenId = ''): string {
  const options = getAvailableAccountsForType(accounts, type);
  return (options.find(({ id }) => id === chosenId) ?? options[0])?.id ?? '';
}

/** The account that the record names. A split keeps the one that was chosen before it. */
export function saleAccountId(
  { paymentType, accountId }: SaleEntries,
  accounts: AccountSummary | null,
): string {
  return paymentType === 'split' ? accountId : (accountOf(accounts, paymentType, accountId)?.id ?? '');
}

/** What another way to pay changes. */
export function withPaymentType(
  entries: SaleEntries,
  paymentType: PaymentType,
  accounts: AccountSummary | null,
) {
  const held = saleAccountId(entries, accounts);
  return {
    paymentType,
    accountId: paymentType === 'split' ? held : accountIdFor(accounts, paymentType, held),
  };
}

/** What a payment goes by, a refund too: "POS". */
export function paymentLabel(type: PaymentType): string {
  return PART_OPTIONS.find((option) => kindOfPayment(option.type) === kindOfPayment(type))?.label ?? type;
}

export function withNewPart(parts: SplitEntry[]): SplitEntry[] {
  return [...parts, { key: nextKey(parts), type: 'cash deposit', amount: '', accountId: '' }];
}

/** The types take turns. Credit needs somebody who owes it. */
export function nextPartType(type: PaymentType, hasCustomer: boolean): PaymentType {
  const types = PART_OPTIONS.map((option) => option.type).filter((other) => hasCustomer || other !== CREDIT);
  return types[types.indexOf(type) + 1] ?? 'cash deposit';
}

/** The parts that count: those entered stay while another payment type is chosen, but aren't sent. */
export function partsOf({ paymentType, splitPayments }: SaleEntries): SplitEntry[] {
  return paymentType === 'split' ? splitPayments : [];
}

export function splitTotal(parts: SplitEntry[]): number {
  return sumOf(parts, ({ amount }) => typedAmount(amount));
}

export function splitMatches(parts: SplitEntry[], total: number): boolean {
  return exact(Math.abs(splitTotal(parts) - total)) <= 0.01;
}

/** What is paid, and where to: one payment, or the parts of a split. */
export function paymentsOf(
  entries: SaleEntries,
  accounts: AccountSummary | null,
): { type: PaymentType; account?: KindedAccount }[] {
  const { paymentType: type, accountId } = entries;
  const payments = type === 'split' ? entries.splitPayments : [{ type, accountId }];
  return payments.map((payment) => ({
    type: payment.type,
    account: accountOf(accounts, payment.type, payment.accountId),
  }));
}

/** How much of the sale the customer will owe. */
export function creditPart(entries: SaleEntries, total: number): number {
  if (entries.paymentType === CREDIT) return total;
  return splitTotal(partsOf(entries).filter(({ type }) => type === CREDIT));
}

/** What the form says of the customer's limit; null where none applies. */
export function creditNotice(entries: SaleEntries, { tax, formatCurrency }: SaleSetting) {
  const credit = checkCreditLimit(entries.saleCustomer, creditPart(entries, saleTotals(entries, tax).total));
  if (!credit) return null;
  const creditMessage = credit.isExceeded
    ? `Credit limit exceeded! Limit: ${formatCurrency(credit.limit)}`
    : `Available credit: ${formatCurrency(credit.rest)}`;
  return { creditMessage, creditLimitExceeded: credit.isExceeded };
}
