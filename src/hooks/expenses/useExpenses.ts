import type { ExpenseFilters, NewExpenseEntry } from '@/domain/expenses/expense';
import { underPresentNames } from '@/domain/expenses/expenseFigures';
import { type Identifier, sameId } from '@/domain/identifier';
import { useList } from '@/hooks/data/lists/useList';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { forChange } from '@/services/core/oneRecord';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { entrySource } from '@/stores/expenses/expenseLists';
import { type PageWanted, useExpensesStore } from '@/stores/expenses/useExpensesStore';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { notSent } from '@/utils/failures/failures';

const store = useExpensesStore.getState();

/** Reads a type anew. Null where it has gone. */
const readExpenseType = atOwnPlace(
  async (tenantId, branch, id: Identifier) =>
    (await ExpensesService.getExpenseTypes(tenantId, branch)).find((type) => sameId(type.id, id)) ?? null,
);

const operations = {
  fetchExpenseTypes: atOwnPlace(store.fetchExpenseTypes),
  readExpenseType,
  createExpenseType: atOwnPlace((tenantId, branch, name: string, description: string) =>
    store.createExpenseType(name, description, tenantId, branch),
  ),
  updateExpenseType: atOwnPlace((tenantId, branch, id: Identifier, name: string, description: string) =>
    store.updateExpenseType(id, name, description, tenantId, branch),
  ),
  /** A type goes only without entries: the service might take them along, or leave them under a name that has gone. */
  deleteExpenseType: atOwnPlace(async (tenantId, branch, id: Identifier) => {
    const { name } = await forChange(readExpenseType(id));
    const { getExpensesByType } = ExpensesService;
    const entries = await forChange(getExpensesByType(tenantId, name, branch, { page: 1, limit: 1 }));
    if (entries.data.length > 0) throw notSent(`${name} has expenses and cannot be deleted`);
    await store.deleteExpenseType(id, tenantId, branch);
  }),
  /** An entry is listed under its type's name: under a former one nobody would find it. */
  createExpenseEntry: atOwnPlace(async (tenantId, branch, entry: NewExpenseEntry) => {
    const { name: expenseType } = await forChange(readExpenseType(entry.expenseTypeId));
    return store.createExpenseEntry({ ...entry, expenseType }, tenantId, branch);
  }),
  fetchAllExpenses: atOwnPlace(store.fetchAllExpenses),
  fetchExpensesByType: atOwnPlace((tenantId, branch, name: string, ...page: PageWanted) =>
    store.fetchExpensesByType(name, tenantId, branch, ...page),
  ),
  fetchExpenseById: atOwnPlace((tenantId, branch, id: Identifier) =>
    store.fetchExpenseById(id, tenantId, branch),
  ),
  fetchExpenseSummary: atOwnPlace(store.fetchExpenseSummary),
  fetchExpenseChartData: atOwnPlace(store.fetchExpenseChartData),
};

/** The expenses of the signed-in user's main location or branch. It loads nothing by itself. */
export function useExpenses() {
  const state = useExpensesStore();
  return {
    ...state,
    ...operations,
    hasExpenses: state.expenses.length > 0,
    hasExpenseTypes: state.expenseTypes.length > 0,
    totalExpensesCount: state.pagination.total,
    isEmpty: state.expenses.length === 0 && !state.loading,
  };
}

/** The types for a form that needs one: loaded anew when it opens, with what became of that. */
export function useExpenseTypes() {
  const place = useSignedIn();
  const expenseTypes = useExpensesStore((state) => state.expenseTypes);
  const { failure, isLoading, reload } = useLoad(
    JSON.stringify([place.tenantId, place.subLocationId]),
    () => store.loadExpenseTypes(place),
    'Failed to fetch expense types',
  );
  return { expenseTypes, failure, isLoading, reload };
}

/** The types with the figures of a period, which are never shown under another. */
export function useExpenseOverview(period: ExpenseFilters) {
  const place = useSignedIn();
  const present = useExpensesStore((state) => state.expenseTypes);
  const question = JSON.stringify(entrySource(place, period));
  const { data, ...load } = useLoad(
    question,
    () => store.loadOverview(place, period),
    'Failed to fetch expense summary',
  );
  return { ...load, data: data && underPresentNames(data, present) };
}

/** The entries of a period, for the list component: those of one type if it is named. Null asks nothing yet. */
export function useExpenseList(period: ExpenseFilters | null, typeName?: string) {
  const place = useSignedIn();
  const list = useExpensesStore((state) => (typeName === undefined ? state.expenseList : state.historyList));
  return useList(list, period && entrySource(place, period, typeName));
}
