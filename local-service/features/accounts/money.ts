import { found, Refusal } from '../../http/refusal';
import { type SignedAct, signed, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { Account, AccountKind } from './records';

/** An account as a request names it: by id, by kind and number, or by all that it knows. */
export interface AccountName {
  id?: string;
  kind?: AccountKind;
  accountNumber?: string;
}

export const accountsOf = (place: Place, kind: AccountKind) =>
  [...place.accounts.values()].filter((account) => account.kind === kind);

/** The kind is enough for the one cash and the one debt account; a bank account or card terminal must be named. */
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

/** An amount as it is booked; one that doesn't come to a cent is refused. */
export function positiveCents(amount: number): number {
  const cents = toCents(amount);
  if (!(cents > 0)) throw new Refusal(400, 'The amount must be greater than 0');
  return cents;
}

export interface MoneyMove {
  account: AccountName;
  /** Above 0 into the account, below 0 out of it. It is booked in cents; 0 books nothing. */
  amount: number;
  description: string;
}

/** Refuses what `moveMoney` would refuse, and books nothing: for a change that moves stock as well. */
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

/** Books all the moves or none: an unknown account and too little money are refused. */
export function moveMoney(place: Place, moves: readonly MoneyMove[], act: SignedAct & { recordId?: string }) {
  const signature = { ...signed(act), recordId: act.recordId };
  return checkMoney(place, moves).map((entry) => place.money.post({ ...entry, ...signature }));
}
