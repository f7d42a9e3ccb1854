import { exceeds } from '@/utils/values/money';
import type { Account, AccountKind, AccountSummary } from './account';

/** An account with its kind: all that a deposit or a withdrawal needs. */
export interface KindedAccount extends Account {
  kind: AccountKind;
}

export const ACCOUNTS_NOT_LOADED = 'Accounts not loaded.';

export const BALANCES_NOT_RENEWED = "The balances couldn't be reloaded. They may be out of date.";

const KINDS: AccountKind[] = ['cash', 'debt', 'bank', 'pos'];

/** The kind of account for a payment type such as "bank deposit"; null for "credit" or "split". */
export function kindOfPayment(paymentType: string): AccountKind | null {
  return KINDS.find((kind) => paymentType.split(' ')[0] === kind) ?? null;
}

/** The accounts of a kind in the service's order; empty without a summary. */
export function accountsOfKind(summary: AccountSummary | null, kind: AccountKind | null): KindedAccount[] {
  if (!summary || !kind) return [];
  const held = { cash: [summary.cash], debt: [summary.debt], bank: summary.banks, pos: summary.posAccounts };
  return held[kind].flatMap((account) => (account ? [{ ...account, kind }] : []));
}

/**
 * The account selected in a form: the only cash or debt account, or the chosen bank account or terminal. An
 * id that was chosen for another kind matches nothing.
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

/** The bank account or card terminal with this number, for records that lack its id. */
export const numberedAccount = (summary: AccountSummary | null, kind: AccountKind, accountNumber: string) =>
  accountNumber === ''
    ? undefined
    : accountsOfKind(summary, kind).find((account) => account.accountNumber === accountNumber);

/** Whether the balance is too low for an amount, compared in cents. Always true without an account. */
export function isShort(account: Pick<Account, 'balance'> | null | undefined, amount: number): boolean {
  return !account || exceeds(amount, account.balance);
}

/** Another account with the same number. Payments identify accounts by number, and could reach either one. */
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
