import { exceeds } from '@/utils/values/money';
import type { Account, AccountKind, AccountSummary } from './account';

/** An account that knows its kind: all that a deposit or a withdrawal needs. */
export interface KindedAccount extends Account {
  kind: AccountKind;
}

export const ACCOUNTS_NOT_LOADED = 'Accounts not loaded.';

export const BALANCES_NOT_RENEWED = "The balances couldn't be read anew. They may be out of date.";

const KINDS: AccountKind[] = ['cash', 'debt', 'bank', 'pos'];

/** The kind of account that "bank deposit" or "cash withdrawal" is booked on; none for "credit" or "split". */
export function kindOfPayment(paymentType: string): AccountKind | null {
  return KINDS.find((kind) => paymentType.split(' ')[0] === kind) ?? null;
}

/** The accounts of a kind in the service's order; none while there is no summary. */
export function accountsOfKind(summary: AccountSummary | null, kind: AccountKind | null): KindedAccount[] {
  if (!summary || !kind) return [];
  const held = { cash: [summary.cash], debt: [summary.debt], bank: summary.banks, pos: summary.posAccounts };
  return held[kind].flatMap((account) => (account ? [{ ...account, kind }] : []));
}

/**
 * The account that a form means: the one cash or debt account, or the bank account or terminal that was chosen.
 * A choice that was left over from another kind finds nothing.
 */
export function findAccount(
  summary: AccountSummary | null,
  kind: AccountKind | null,
  chosenId = '',
): KindedAccount | undefined {
  const accounts = accountsOfKind(summary, kind);
  if (kind === 'cash' || kind === 'debt') return accounts[0];
  return chosenId === '' ? undefined : accounts.find(({ id }) => id === chosenId);
}

/** The bank account or card terminal that somebody means who knows its number only. */
export const numberedAccount = (summary: AccountSummary | null, kind: AccountKind, accountNumber: string) =>
  accountNumber === ''
    ? undefined
    : accountsOfKind(summary, kind).find((account) => account.accountNumber === accountNumber);

/** Whether an account can't pay an amount, to the cent. Without an account it is always short. */
export function isShort(account: Pick<Account, 'balance'> | null | undefined, amount: number): boolean {
  return !account || exceeds(amount, account.balance);
}

/** Another account of the same number. Payments that name their account by it may go to either. */
export function namesakeOf<Row extends Pick<Account, 'id' | 'accountNumber'>>(
  accounts: readonly Row[],
  accountNumber: string,
  ownId?: string,
): Row | undefined {
  const number = accountNumber.trim();
  return accounts.find(
    (other) => other.id !== ownId && number !== '' && other.accountNumber.trim() === number,
  );
}
