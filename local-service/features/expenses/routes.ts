import { asked, inPeriod, newestFirst } from '../../http/lists';
import {
  type Body,
  found,
  oneOf,
  optionalText,
  optionalTime,
  requiredNumber,
  requiredText,
} from '../../http/refusal';
import { at, atEnd, type Call, OFFICE, route } from '../../http/router';
import { sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import { WITHDRAWAL_TYPES } from '../accounts/withdrawals';
import {
  addExpenseType,
  changeExpenseType,
  deleteExpenseType,
  type ExpenseInput,
  entriesOf,
  recordExpense,
  typeNamed,
} from './expenses';
import type { ExpenseEntry } from './records';

/** The paths of the summary and the report have the branch in the middle. */
const ofExpenses = <const Tail extends string>(tail: Tail) =>
  [
    `/api/tenants/:tenantId/expenses${tail}`,
    `/api/tenants/:tenantId/expenses/sub-location/:subLocationId${tail}`,
  ] as const;

export const expenseRoutes = [
  route('GET', at('/expenses/types'), ({ place }) => ({
    data: [...place.expenseTypes.values()].map((type) => {
      const entries = entriesOf(place, type);
      return { ...type, balance: total(entries), entryCount: entries.length };
    }),
  })),
  route('POST', at('/expense-types'), ({ place, body }) => addExpenseType(place, readType(body))),
  route(
    'PUT',
    at('/expense-types/:id'),
    (call) => changeExpenseType(call.place, typeOf(call), readType(call.body)),
    OFFICE,
  ),
  route('DELETE', at('/expense-types/:id'), (call) => deleteExpenseType(call.place, typeOf(call)), OFFICE),

  route(
    'POST',
    [
      '/api/tenants/:tenantId/expense-entries',
      '/api/tenants/:tenantId/expense-entry/sub-location/:subLocationId',
    ],
    ({ place, user, body }) => recordExpense(place, readExpense(body), { by: user }),
  ),
  route('GET', atEnd('/expenses'), ({ place, query }) =>
    newestFirst(matching(place.expenses.values(), query), query, 'date'),
  ),
  route('GET', at('/expenses/type/:name'), ({ place, params, query }) => {
    const type = found(typeNamed(place, params.name), 'Expense type');
    return newestFirst(matching(entriesOf(place, type), query), query, 'date');
  }),
  route('GET', at('/expense/:id'), ({ place, params }) => found(place.expenses.get(params.id), 'Expense')),
  route('GET', ofExpenses('/summary'), ({ place, query }) =>
    summaryOf(place, matching(place.expenses.values(), query)),
  ),
  route('GET', ofExpenses('/report'), ({ place, query }) => {
    const entries = matching(place.expenses.values(), query).sort((a, b) => b.date.localeCompare(a.date));
    return { data: { summary: summaryOf(place, entries), entries } };
  }),
];

const typeOf = ({ place, params }: Call<'id'>) => found(place.expenseTypes.get(params.id), 'Expense type');

const total = (entries: ExpenseEntry[]) => sum(entries, (entry) => entry.amount);

function matching(entries: Iterable<ExpenseEntry>, query: URLSearchParams): ExpenseEntry[] {
  const during = inPeriod(query);
  return [...entries].filter(
    (entry) =>
      during(entry.date) &&
      asked(query, 'expenseType', entry.expenseType) &&
      asked(query, 'paymentType', entry.paymentType),
  );
}

function summaryOf(place: Place, entries: ExpenseEntry[]) {
  // In the order in which the types were created, so that their colours in a chart don't change.
  const groups = [...place.expenseTypes.values()]
    .map(({ id, name }) => ({ name, own: entries.filter((entry) => entry.expenseTypeId === id) }))
    .filter(({ own }) => own.length > 0);
  return {
    totalExpenses: total(entries),
    averageExpense: entries.length > 0 ? toCents(total(entries) / entries.length) : 0,
    largestExpense: entries.reduce((largest, entry) => Math.max(largest, entry.amount), 0),
    expenseCount: entries.length,
    totalByType: Object.fromEntries(groups.map(({ name, own }) => [name, total(own)])),
    entryCountByType: Object.fromEntries(groups.map(({ name, own }) => [name, own.length])),
  };
}

const readType = (body: Body) => ({
  name: requiredText(body, 'name', 'Name'),
  description: optionalText(body, 'description') ?? '',
});

function readExpense(body: Body): ExpenseInput {
  return {
    expenseTypeId: requiredText(body, 'expenseTypeId', 'Expense type'),
    description: requiredText(body, 'description', 'Description'),
    paymentType: oneOf(body, 'paymentType', WITHDRAWAL_TYPES, 'Payment type'),
    accountNumber: optionalText(body, 'accountNumber'),
    amount: requiredNumber(body, 'amount', 'Amount'),
    date: optionalTime(body, 'date')?.toISOString(),
  };
}
