import { found, Refusal } from '../../http/refusal';
import { type SignedAct, signed, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { Account, AccountKind } from './records';

/** An account in a request: by id, by kind and number, or all of them. */
export interface AccountName {
  id?: string;
  kind?: AccountKind;
  accountNumber?: string;
}

export const accountsOf = (place: Place, kind: AccountKind) =>
  [...place.accounts.values()].filter((account) => account.kind === kind);

/** Cash and debt accounts are identified by kind; bank accounts and card terminals need an id or number. */
export function accountOf(place: Place, { id, kind, accountNumber }: AccountName): Account {
  const theOnlyOne = kind === 'cash' || kind === 'debt';
  if (!id && !accountNumber && !theOnlyOne) throw new Refusal(400, 'Please choose an account');
  const accounts = kind ? accountsOf(place, kind) : [...place.accounts.values()];
  return found(
    accounts.find((account) =>
      id ? account.id === id : theOnlyOne || account.accountNumber === accountNumber,
    ),
    'Account',
  );
}

/** An amount in cents. Rejects anything below one cent. */
export function positiveCents(amount: number): number {
  const cents = toCents(amount);
  if (!(cents > 0)) throw new Refusal(400, 'The amount must be greater than 0');
  return cents;
}

export interface MoneyMove {
  account: AccountName;
  /** Positive for deposits, negative for withdrawals. Rounded to cents; 0 books nothing. */
  amount: number;
  description: string;
}

/** Makes the checks of `moveMoney` without booking anything, for changes that also move stock. */
export function checkMoney(place: Place, moves: readonly MoneyMove[]) {
  const entries = moves.map(({ account, amount, description }) => {
    return { accountId: accountOf(place, account).id, amount: toCents(amount), description };
  });
  for (const { id, name } of place.accounts.values()) {
    const change = sum(entries, (entry) => (entry.accountId === id ? entry.amount : 0));
    if (change < 0 && place.money.balance(id) < -change)
      throw new Refusal(400, `Not enough money in ${name}`);
  }
  return entries.filter((entry) => entry.amount !== 0);
}

/** Books all moves or none. Rejects unknown accounts and insufficient balances. */
export function moveMoney(place: Place, moves: readonly MoneyMove[], act: SignedAct & { recordId?: string }) {
  const signature = { ...signed(act), recordId: act.recordId };
  return checkMoney(place, moves).map((entry) => place.money.post({ ...entry, ...signature }));
}
