import { placeNamedIn } from '../../http/access';
import { inPeriod, newestFirst } from '../../http/lists';
import { found, optionalText, requiredAmount, requiredText } from '../../http/refusal';
import { type Call, route } from '../../http/router';
import { historyOf, postMovement, transferMoney } from './accounts';
import { accountOf } from './money';
import type { AccountKind } from './records';

const BRANCH_WORDS = [
  ['cash', 'cash-accounts'],
  ['debt', 'debtor-accounts'],
  ['bank', 'bank-accounts'],
  ['pos', 'pos-accounts'],
] as const;

/** The business isn't in these paths, but in the query or the body. */
export const movementRoutes = [
  ...BRANCH_WORDS.flatMap(([kind, word]) => [
    route('GET', [`/api/tenants/${kind}/history`, `/api/${word}/history`], (call) => history(call, kind)),
    route('POST', [`/api/tenants/${kind}/deposit`, `/api/${word}/:accountId/deposit`], (call) =>
      move(call, kind, 1),
    ),
    route('POST', [`/api/tenants/${kind}/withdrawal`, `/api/${word}/:accountId/withdraw`], (call) =>
      move(call, kind, -1),
    ),
  ]),

  route('GET', ['/api/tenants/transactions/:id', '/api/transactions/:id'], (call) => {
    const { place } = meant(call);
    const transactions = [...place.accounts.values()].flatMap((account) => historyOf(place, account));
    return found(
      transactions.find(({ id }) => id === call.params.id),
      'Transaction',
    );
  }),

  route('POST', '/api/transfers', (call) => {
    const { body, user } = call;
    const place = placeNamedIn(call, body);
    const transfer = {
      from: accountOf(place, { id: requiredText(body, 'sourceAccountId', 'The source account') }),
      to: accountOf(place, { id: requiredText(body, 'destinationAccountId', 'The destination account') }),
      amount: requiredAmount(body, 'amount'),
      description: optionalText(body, 'description'),
    };
    transferMoney(place, transfer, { by: user });
  }),
];

/** The request's values and their place; the path tells whether that is a branch. */
function meant(call: Call<never>) {
  const values = { ...Object.fromEntries(call.query), ...call.body, ...call.params };
  const place = placeNamedIn(call, {
    tenantId: requiredText(values, 'tenantId'),
    subLocationId: call.path.startsWith('/api/tenants/') ? undefined : requiredText(values, 'subLocationId'),
  });
  return { place, values };
}

function history(call: Call<never>, kind: AccountKind) {
  const { place, values } = meant(call);
  const during = inPeriod(call.query);
  const transactions = historyOf(place, accountOf(place, { kind, id: optionalText(values, 'accountId') }));
  const wanted = transactions.filter(({ timeStamp }) => during(timeStamp));
  return newestFirst(wanted, call.query, 'timeStamp');
}

/** A cash deposit with the account "transfer" is money that has left the business, so no account changes. */
function move(call: Call<never>, kind: AccountKind, direction: 1 | -1) {
  const { place, values } = meant(call);
  const movement = {
    account: { kind, id: requiredText(values, 'accountId', 'The account') },
    amount: direction * requiredAmount(values, 'amount'),
    description: optionalText(values, 'paymentDescription') ?? '',
  };
  if (kind === 'cash' && direction === 1 && movement.account.id === 'transfer') return { success: true };
  return { success: true, transactionId: postMovement(place, movement, { by: call.user }).id };
}
