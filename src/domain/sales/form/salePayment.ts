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

/** There can be several bank accounts and card terminals, but only one account of the other kinds. */
export function isNumbered(type: PaymentType): boolean {
  const kind = kindOfPayment(type);
  return kind === 'bank' || kind === 'pos';
}

/**
 * Whether a payment has to wait until it is known into which accounts it could go. Cash and credit never do:
 * the service finds their only account itself. Nor do users to whom it doesn't show the accounts.
 */
export function awaitsAccounts({ readings }: SaleSetting, type: PaymentType): boolean {
  const kind = kindOfPayment(type);
  return kind !== null && isNumbered(type) && readings[kind] === 'awaited';
}

export function getAvailableAccountsForType(accounts: AccountSummary, type: PaymentType) {
  return accountsOfKind(accounts, kindOfPayment(type));
}

/** The account for a payment: the chosen one (undefined if deleted), or the first until one is chosen. */
export function accountOf(accounts: AccountSummary, type: PaymentType, chosenId: string) {
  const options = getAvailableAccountsForType(accounts, type);
  return isNumbered(type) && chosenId ? options.find(({ id }) => id === chosenId) : options[0];
}

/** The chosen account if it fits the payment type, otherwise the first that does. */
export function accountIdFor(accounts: AccountSummary, type: PaymentType, chosenId = ''): string {
  const options = getAvailableAccountsForType(accounts, type);
  return (options.find(({ id }) => id === chosenId) ?? options[0])?.id ?? '';
}

/** The account in the request. Split payments keep the one that was chosen before. */
export function saleAccountId({ paymentType, accountId }: SaleEntries, accounts: AccountSummary): string {
  return paymentType === 'split' ? accountId : (accountOf(accounts, paymentType, accountId)?.id ?? '');
}

/** The values that change with the payment type. */
export function withPaymentType(entries: SaleEntries, paymentType: PaymentType, accounts: AccountSummary) {
  const held = saleAccountId(entries, accounts);
  return {
    paymentType,
    accountId: paymentType === 'split' ? held : accountIdFor(accounts, paymentType, held),
  };
}

/** The short name of a payment or refund type: "POS". */
export function paymentLabel(type: PaymentType): string {
  return PART_OPTIONS.find((option) => kindOfPayment(option.type) === kindOfPayment(type))?.label ?? type;
}

export function withNewPart(parts: SplitEntry[]): SplitEntry[] {
  return [...parts, { key: nextKey(parts), type: 'cash deposit', amount: '', accountId: '' }];
}

/** Cycles through the types. Credit is only possible with a customer. */
export function nextPartType(type: PaymentType, hasCustomer: boolean): PaymentType {
  const types = PART_OPTIONS.map((option) => option.type).filter((other) => hasCustomer || other !== CREDIT);
  return types[types.indexOf(type) + 1] ?? 'cash deposit';
}

/** The parts that will be sent. They stay in the form while another payment type is chosen. */
export function partsOf({ paymentType, splitPayments }: SaleEntries): SplitEntry[] {
  return paymentType === 'split' ? splitPayments : [];
}

export function splitTotal(parts: SplitEntry[]): number {
  return sumOf(parts, ({ amount }) => typedAmount(amount));
}

export function splitMatches(parts: SplitEntry[], total: number): boolean {
  return exact(Math.abs(splitTotal(parts) - total)) <= 0.01;
}

/** The payments with their accounts: a single one, or the parts of a split. */
export function paymentsOf(
  entries: SaleEntries,
  accounts: AccountSummary,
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

/** The message about the customer's credit limit; null if none applies. */
export function creditNotice(entries: SaleEntries, { tax, formatCurrency }: SaleSetting) {
  const credit = checkCreditLimit(entries.saleCustomer, creditPart(entries, saleTotals(entries, tax).total));
  if (!credit) return null;
  const creditMessage = credit.isExceeded
    ? `Credit limit exceeded! Limit: ${formatCurrency(credit.limit)}`
    : `Available credit: ${formatCurrency(credit.rest)}`;
  return { creditMessage, creditLimitExceeded: credit.isExceeded };
}
