import type { ExpenseFilters, NewExpenseEntry } from '@/domain/expenses/expense';
import { type Identifier, sameId } from '@/domain/identifier';
import { useList } from '@/hooks/data/lists/useList';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { entrySource } from '@/stores/expenses/expenseLists';
import { type PageWanted, useExpensesStore } from '@/stores/expenses/useExpensesStore';
import { signedInPlace } from '@/stores/session/signedInPlace';

const store = useExpensesStore.getState;

function here() {
  const place = signedInPlace();
  if (!place) throw new Error('User not authenticated');
  return [place.tenantId, place.subLocationId] as const;
}

/** They look the place up when they are called, and so stay the same functions. */
const bound = {
  fetchExpenseTypes: async () => store().fetchExpenseTypes(...here()),
  /** Reads a type anew. Null where it has gone. */
  readExpenseType: async (id: Identifier) =>
    (await ExpensesService.getExpenseTypes(...here())).find((type) => sameId(type.id, id)) ?? null,
  createExpenseType: async (name: string, description: string) =>
    store().createExpenseType(name, description, ...here()),
  updateExpenseType: async (id: Identifier, name: string, description: string) =>
    store().updateExpenseType(id, name, description, ...here()),
  deleteExpenseType: async (id: Identifier) => store().deleteExpenseType(id, ...here()),
  createExpenseEntry: async (entry: NewExpenseEntry) => store().createExpenseEntry(entry, ...here()),
  fetchAllExpenses: async (...page: PageWanted) => store().fetchAllExpenses(...here(), ...page),
  fetchExpensesByType: async (name: string, ...page: PageWanted) =>
    store().fetchExpensesByType(name, ...here(), ...page),
  fetchExpenseById: async (id: Identifier) => store().fetchExpenseById(id, ...here()),
  fetchExpenseSummary: async (filters?: ExpenseFilters) => store().fetchExpenseSummary(...here(), filters),
  fetchExpenseChartData: async (filters?: ExpenseFilters) =>
    store().fetchExpenseChartData(...here(), filters),
};

/** The expenses of the signed-in user's main location or branch. It loads nothing by itself. */
export function useExpenses() {
  const state = useExpensesStore();
  return {
    ...state,
    ...bound,
    hasExpenses: state.expenses.length > 0,
    hasExpenseTypes: state.expenseTypes.length > 0,
    totalExpensesCount: state.pagination.total,
    isEmpty: state.expenses.length === 0 && !state.loading,
  };
}

/** The types with the figures of a period, which are never shown under another. */
export function useExpenseOverview(period: ExpenseFilters) {
  const place = useSignedIn();
  const question = JSON.stringify(entrySource(place, period));
  return useLoad(question, () => store().loadOverview(place, period), 'Failed to fetch expense summary');
}

/** The entries of a period, for the list component: those of one type if it is named. Null asks nothing yet. */
export function useExpenseList(period: ExpenseFilters | null, typeName?: string) {
  const place = useSignedIn();
  const list = useExpensesStore((state) => (typeName === undefined ? state.expenseList : state.historyList));
  return useList(list, period && entrySource(place, period, typeName));
}
