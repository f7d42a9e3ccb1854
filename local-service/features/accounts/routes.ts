import { found } from '../../http/refusal';
import { at, route } from '../../http/router';
import type { Place } from '../../world';
import type { Account, AccountKind } from './records';

export const accountRoutes = [
  route(
    'GET',
    ['/api/tenants/:tenantId/cash', '/api/tenants/:tenantId/cash-account/sub-location/:subLocationId'],
    ({ place }) => withBalance(place, accountOf(place, 'cash')),
  ),
  route(
    'GET',
    ['/api/tenants/:tenantId/debt', '/api/tenants/:tenantId/debt-account/sub-location/:subLocationId'],
    ({ place }) => withBalance(place, accountOf(place, 'debt')),
  ),
  route('GET', at('/banks/accountNumbers'), ({ place }) => accountsOfKind(place, 'bank')),
  route('GET', at('/posAccounts/accountNumbers'), ({ place }) => accountsOfKind(place, 'pos')),
];

/** The account of that kind, for bank accounts and card terminals the one named or else the first. */
export function accountOf(place: Place, kind: AccountKind, id?: string): Account {
  const accounts = [...place.accounts.values()];
  return found(
    accounts.find((account) => account.kind === kind && (id === undefined || account.id === id)),
    'Account',
  );
}

function accountsOfKind(place: Place, kind: AccountKind) {
  const accounts = [...place.accounts.values()].filter((account) => account.kind === kind);
  return { success: true, accountNumbers: accounts.map((account) => withBalance(place, account)) };
}

function withBalance(place: Place, { kind: _, ...account }: Account) {
  return { ...account, balance: place.money.balance(account.id) };
}
