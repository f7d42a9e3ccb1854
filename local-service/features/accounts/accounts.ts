import { Refusal } from '../../http/refusal';
import { type Act, type MoneyEntry, sum } from '../../ledgers';
import { add, type Place } from '../../world';
import { notify } from '../notifications/notify';
import { accountOf, accountsOf, type MoneyMove, moveMoney } from './money';
import type { Account } from './records';

type AccountInput = Omit<Account, 'id'>;

/** Expenses and supplies identify an account by number, so it must be unique for each kind. */
function refuseDuplicate(place: Place, { kind, accountNumber }: AccountInput, ownId?: string): void {
  if (accountsOf(place, kind).some((other) => other.accountNumber === accountNumber && other.id !== ownId)) {
    throw new Refusal(409, 'An account with this number already exists');
  }
}

export function addAccount(place: Place, input: AccountInput): Account {
  refuseDuplicate(place, input);
  return add(place.accounts, input);
}

export function changeAccount(place: Place, { id }: Account, input: AccountInput): void {
  refuseDuplicate(place, input, id);
  place.accounts.set(id, { id, ...input });
}

export function deleteAccount(place: Place, { id, name }: Account): void {
  if (place.money.balance(id) !== 0) throw new Refusal(409, `${name} still holds money`);
  place.accounts.delete(id);
}

/**
 * A deposit or, if negative, a withdrawal on its own. Notifies the staff, except for card terminals and paid
 * debts: what was paid has just been deposited.
 */
export function postMovement(place: Place, move: MoneyMove, act: Act): MoneyEntry {
  const { kind } = accountOf(place, move.account);
  const [entry] = moveMoney(place, [move], act);
  if (!entry) throw new Refusal(400, 'The amount must be more than 0');
  const isSettledDebt = kind === 'debt' && entry.amount < 0;
  if (kind !== 'pos' && !isSettledDebt) notify(place, kind, entry, entry.amount, act);
  return entry;
}

interface MoneyTransfer {
  from: Account;
  to: Account;
  amount: number;
  description?: string;
}

export function transferMoney(
  place: Place,
  { from, to, amount, description }: MoneyTransfer,
  act: Act,
): void {
  if (from.id === to.id) throw new Refusal(400, 'Choose two different accounts');
  const moves = [
    { account: from, amount: -amount, description: description ?? `Transfer to ${to.name}` },
    { account: to, amount, description: description ?? `Transfer from ${from.name}` },
  ];
  moveMoney(place, moves, act);
}

/** An account's ledger in the app's format, oldest first. */
export function historyOf(place: Place, account: Account) {
  let balance = 0;
  return place.money.of(account.id).map(({ id, amount, description, at, by }) => {
    const previousBalance = balance;
    balance = sum([balance, amount], Number);
    return {
      id,
      accountId: account.id,
      accountNumber: account.accountNumber || undefined,
      paymentDescription: description,
      transactionType: amount > 0 ? 'deposit' : 'withdrawal',
      amount: Math.abs(amount),
      previousBalance,
      newBalance: balance,
      timeStamp: at,
      tenantId: place.tenant.id,
      ...by,
      // Nobody signs what the service moves by itself.
      fName: by.fName || 'System',
    };
  });
}
