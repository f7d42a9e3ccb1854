import { type Body, optionalText, requiredText } from '../../http/refusal';
import { at, LEADERS, route } from '../../http/router';
import type { Place } from '../../world';
import { addAccount, changeAccount, deleteAccount } from './accounts';
import { accountOf, accountsOf } from './money';
import { movementRoutes } from './movementRoutes';
import type { Account, AccountKind } from './records';

export const accountRoutes = [
  ...(['cash', 'debt'] as const).map((kind) =>
    route(
      'GET',
      [
        `/api/tenants/:tenantId/${kind}`,
        `/api/tenants/:tenantId/${kind}-account/sub-location/:subLocationId`,
      ],
      ({ place }) => withBalance(place, accountOf(place, { kind })),
    ),
  ),
  ...numberedAccountRoutes('bank', 'banks'),
  ...numberedAccountRoutes('pos', 'posAccounts'),
  ...movementRoutes,
];

/** Bank accounts and card terminals have the same routes. */
function numberedAccountRoutes(kind: AccountKind, word: 'banks' | 'posAccounts') {
  const read = (body: Body) => ({
    kind,
    name: requiredText(body, 'name', 'Account name'),
    accountNumber: requiredText(body, 'accountNumber', 'Account number'),
    description: optionalText(body, 'description') ?? '',
  });
  return [
    route('GET', at(`/${word}/accountNumbers`), ({ place }) => ({
      success: true,
      accountNumbers: accountsOf(place, kind).map((account) => withBalance(place, account)),
    })),
    route('POST', at(`/${word}/create`), ({ place, body }) => ({
      success: true,
      accountId: addAccount(place, read(body)).id,
    })),
    route(
      'PUT',
      at(`/${word}/:id/update`),
      ({ place, params, body }) =>
        changeAccount(place, accountOf(place, { kind, id: params.id }), read(body)),
      LEADERS,
    ),
    route(
      'DELETE',
      at(`/${word}/delete/:id`),
      ({ place, params }) => deleteAccount(place, accountOf(place, { kind, id: params.id })),
      LEADERS,
    ),
  ];
}

function withBalance(place: Place, { kind: _, ...account }: Account) {
  return { ...account, balance: place.money.balance(account.id) };
}
