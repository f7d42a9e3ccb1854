import type { ExpenseFilters, NewExpenseEntry } from '@/domain/expenses/expense';
import { underPresentNames } from '@/domain/expenses/expenseFigures';
import { type Identifier, sameId } from '@/domain/identifier';
import { useList } from '@/hooks/data/lists/useList';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { ifKnown } from '@/services/core/lookFirst';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { entrySource } from '@/stores/expenses/expenseLists';
import { type PageWanted, useExpensesStore } from '@/stores/expenses/useExpensesStore';
import { atOwnPlace } from '@/stores/session/signedInPlace';

const store = useExpensesStore.getState();

/** Loads a type; null if it isn't listed. */
const loadExpenseType = atOwnPlace(
  async (tenantId, branch, id: Identifier) =>
    (await ExpensesService.getExpenseTypes(tenantId, branch)).find((type) => sameId(type.id, id)) ?? null,
);

/** The type's present name: entries are listed by it, and couldn't be found under a former one. */
export async function presentTypeName(shown: Pick<NewExpenseEntry, 'expenseType' | 'expenseTypeId'>) {
  return (await ifKnown(loadExpenseType(shown.expenseTypeId)))?.name || shown.expenseType;
}

const operations = {
  fetchExpenseTypes: atOwnPlace(store.fetchExpenseTypes),
  loadExpenseType,
  createExpenseType: atOwnPlace((tenantId, branch, name: string, description: string) =>
    store.createExpenseType(name, description, tenantId, branch),
  ),
  updateExpenseType: atOwnPlace((tenantId, branch, id: Identifier, name: string, description: string) =>
    store.updateExpenseType(id, name, description, tenantId, branch),
  ),
  deleteExpenseType: atOwnPlace((tenantId, branch, id: Identifier) =>
    store.deleteExpenseType(id, tenantId, branch),
  ),
  createExpenseEntry: atOwnPlace((tenantId, branch, entry: NewExpenseEntry) =>
    store.createExpenseEntry(entry, tenantId, branch),
  ),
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

/** The expenses at the signed-in user's place. Doesn't load anything itself. */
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

/** The types for a form, which reloads them when it opens, with the state of that load. */
export function useExpenseTypes() {
  const place = useSignedIn();
  const expenseTypes = useExpensesStore((state) => state.expenseTypes);
  const { failure, isLoading, reload } = useLoad(JSON.stringify([place.tenantId, place.subLocationId]), () =>
    store.loadExpenseTypes(place),
  );
  return { expenseTypes, failure, isLoading, reload };
}

/** The types with a period's figures, which are never shown for another period. */
export function useExpenseOverview(period: ExpenseFilters) {
  const place = useSignedIn();
  const present = useExpensesStore((state) => state.expenseTypes);
  const queryKey = JSON.stringify(entrySource(place, period));
  const { data, ...load } = useLoad(queryKey, () => store.loadOverview(place, period));
  const overview = data && underPresentNames(data, present);
  return {
    ...load,
    data: overview,
    /** If only the figures can't be loaded, the types are still there. */
    types: overview?.types ?? (load.failure ? present : []),
  };
}

/** A period's entries, optionally of one type, for the list component. With null, nothing is loaded yet. */
export function useExpenseList(period: ExpenseFilters | null, typeName?: string) {
  const place = useSignedIn();
  const list = useExpensesStore((state) => (typeName === undefined ? state.expenseList : state.historyList));
  return useList(list, period && entrySource(place, period, typeName));
}
