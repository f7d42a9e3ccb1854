import { fullNameOf } from '@/domain/shared/people';
import type { Money } from '@/utils/values/money';
import { typedAmount } from '@/utils/values/numbers';
import type { OwnText } from '@/utils/values/ownText';
import type { AccountKind, AccountSummary } from './account';
import { ACCOUNTS_NOT_LOADED, findAccount, isShort, type KindedAccount } from './accountChoice';

/** All pairs of kinds, except cash to cash and debt to debt: there is only one account of each. */
export const TRANSFER_TYPES = [
  'bankToBank',
  'bankToCash',
  'bankToDebt',
  'bankToPos',
  'cashToBank',
  'cashToDebt',
  'cashToPos',
  'debtToBank',
  'debtToCash',
  'debtToPos',
  'posToBank',
  'posToCash',
  'posToDebt',
  'posToPos',
] as const;

export type TransferType = (typeof TRANSFER_TYPES)[number];

/** The chosen ids. The choice for one kind is kept while another kind is shown. */
export type ChosenAccounts = Partial<Record<AccountKind, string>>;

export interface PaymentValues {
  transactionType: 'deposit' | 'withdrawal' | 'transfer';
  /** This and `account` are only for deposits and withdrawals. */
  accountType: AccountKind;
  account: ChosenAccounts;
  transferType: TransferType;
  source: ChosenAccounts;
  destination: ChosenAccounts;
  amount: string;
  description: OwnText;
}

export const NEW_PAYMENT: PaymentValues = {
  transactionType: 'deposit',
  accountType: 'cash',
  account: {},
  transferType: 'bankToBank',
  source: {},
  destination: {},
  amount: '',
  description: null,
};

export const KIND_NAMES: Record<AccountKind, string> = {
  cash: 'Cash',
  debt: 'Debt',
  bank: 'Bank',
  pos: 'POS',
};

/** The kinds that can have several accounts, with their names in the messages that ask for a choice. */
const CHOICE_NAMES: Partial<Record<AccountKind, string>> = { bank: 'bank account', pos: 'POS terminal' };

/** The kinds of the source and the destination. */
export const kindsOf = (type: TransferType) => type.toLowerCase().split('to') as [AccountKind, AccountKind];

export const amountOf = (values: PaymentValues) => typedAmount(values.amount);

export function validatePayment(values: PaymentValues) {
  return { amount: amountOf(values) > 0 ? undefined : 'Please enter a valid amount' };
}

export function defaultDescription(
  values: PaymentValues,
  user: { fName: string; lName: string },
  formatCurrency: Money,
): string {
  const { transactionType, transferType, accountType } = values;
  return [
    `Prepared By: ${fullNameOf(user)}`,
    `Transaction Type: ${transactionType}`,
    transactionType === 'transfer'
      ? `Transfer: ${transferType.replace('To', ' → ')}`
      : `Account Type: ${accountType}`,
    `Amount: ${formatCurrency(amountOf(values))}`,
  ].join('\n');
}

/** @param note what the user has typed, if anything */
export function transferText({ transferType }: PaymentValues, note: string): string {
  return `Transfer: ${kindsOf(transferType).join(' → ')}\n${note}`;
}

/** Without this check, the message would be that the account doesn't exist. */
function requireAccounts(summary: AccountSummary | null) {
  if (!summary) throw new Error(ACCOUNTS_NOT_LOADED);
}

function requireChoice(kind: AccountKind, chosen: ChosenAccounts, side = '') {
  if (CHOICE_NAMES[kind] && !chosen[kind]) throw new Error(`Please select a ${side}${CHOICE_NAMES[kind]}`);
}

/** The account of a deposit or a withdrawal. Throws an error whose message is for the user. */
export function paymentAccount(
  { accountType: kind, account: chosen }: PaymentValues,
  summary: AccountSummary | null,
): KindedAccount {
  requireAccounts(summary);
  requireChoice(kind, chosen);
  const account = findAccount(summary, kind, chosen[kind]);
  if (!account?.id) throw new Error(`${KIND_NAMES[kind]} account not found`);
  return account;
}

/**
 * The two accounts of a transfer. Throws an error whose message is for the user.
 *
 * @param isUnderWay the amount has left the source already, or may have: its balance isn't checked any more
 */
export function transferAccounts(values: PaymentValues, summary: AccountSummary | null, isUnderWay: boolean) {
  const [from, to] = kindsOf(values.transferType);
  const noun = to === 'bank' ? to : KIND_NAMES[to];
  requireAccounts(summary);
  requireChoice(from, values.source, 'source ');
  requireChoice(to, values.destination, 'destination ');
  if (from === to && values.source[from] === values.destination[to])
    throw new Error(`You cannot transfer within the same ${noun} account`);
  const source = findAccount(summary, from, values.source[from]);
  if (!source || (!isUnderWay && isShort(source, amountOf(values))))
    throw new Error('Insufficient funds in source account');
  const destination = findAccount(summary, to, values.destination[to]);
  if (!destination?.id) throw new Error(`${CHOICE_NAMES[to] ? 'Destination ' : ''}${noun} account not found`);
  return { source, destination };
}
