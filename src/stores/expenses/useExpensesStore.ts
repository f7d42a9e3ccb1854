/*
 * Holds the expense types, two paged lists of entries, the figures of a period and one selected
 * entry in a single store. Loads by tenant and location pass through `loadAt`, which reports a
 * missing tenant in the state; changes pass through `changeAt`, which throws instead. A change of
 * a type is applied to the types in the state when the service answers, and a reload follows in
 * the background. The two lists keep their own rows and paging, and their changes are copied into
 * plain state fields.
 */
import type {
  ExpenseChartData,
  ExpenseEntry,
  ExpenseFilters,
  ExpenseSummary,
  ExpenseType,
  NewExpenseEntry,
} from '@/domain/expenses/expense';
import { type Identifier, sameId } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { NO_TENANT } from '@/stores/core/results';
import { createEntryList, type EntryList, entrySource, PAGE_SIZE } from './expenseLists';

/**
 * A tuple, so that actions can take it as rest arguments and spread it on to the service in the
 * same order.
 */
type At = [tenantId: Identifier, subLocationId?: Branch];

/** With `append`, the page is added to the previous ones. */
export type PageWanted = [page?: number, limit?: number, filters?: ExpenseFilters, append?: boolean];

/** The types and a period's figures, loaded together since the figures refer to the types' names. */
export interface ExpenseOverview {
  types: ExpenseType[];
  summary: ExpenseSummary;
}

/**
 * The screens use `loadOverview`, `loadExpenseTypes` and the two lists, through `hooks/expenses/useExpenses`.
 * Most `fetch…` actions are unused so far.
 */
interface ExpensesState {
  expenseTypes: ExpenseType[];
  /** The entries of all types. */
  expenses: ExpenseEntry[];
  expenseList: EntryList;
  /** For the type that was requested last. */
  expenseEntries: ExpenseEntry[];
  historyList: EntryList;
  currentExpense: ExpenseEntry | null;
  /** For the period that was requested last: see its `period`. */
  expenseSummary: ExpenseSummary | null;
  expenseChartData: ExpenseChartData | null;
  /** For the list that changed last; each also has its own. */
  pagination: EntryList['pagination'];
  /**
   * Follows the filters of the list of all types while that list is current; `setCurrentFilters`
   * can also change it.
   */
  currentFilters: ExpenseFilters;
  currentTypeFilters: ExpenseFilters;
  currentPage: number;
  currentLimit: number;

  /** None of the `fetch…` actions throws: errors are in the state. */
  fetchExpenseTypes(...at: At): Promise<void>;
  /** These two also return the response or throw. */
  loadExpenseTypes(place: Place): Promise<ExpenseType[]>;
  loadOverview(place: Place, filters: ExpenseFilters): Promise<ExpenseOverview>;

  /**
   * Returns the new type's id as the service gave it. Like the other changes, it rejects without a
   * tenant ID.
   */
  createExpenseType(name: string, description: string, ...at: At): Promise<string>;
  updateExpenseType(id: Identifier, name: string, description: string, ...at: At): Promise<boolean>;
  deleteExpenseType(id: Identifier, ...at: At): Promise<void>;
  /** Doesn't reload anything: that is up to the caller. */
  createExpenseEntry(entry: NewExpenseEntry, ...at: At): Promise<string>;

  // No screen uses these yet.
  fetchAllExpenses(...asked: [...At, ...PageWanted]): Promise<void>;
  fetchExpensesByType(typeName: string, ...asked: [...At, ...PageWanted]): Promise<void>;
  fetchExpenseById(id: Identifier, ...at: At): Promise<void>;
  fetchExpenseSummary(...asked: [...At, filters?: ExpenseFilters]): Promise<void>;
  fetchExpenseChartData(...asked: [...At, filters?: ExpenseFilters]): Promise<void>;
  /** Merged into the current filters. */
  setCurrentFilters(filters: ExpenseFilters): void;
  /**
   * Replaces the filters as a whole, unlike `setCurrentFilters`.
   */
  setCurrentTypeFilters(filters: ExpenseFilters): void;
  setCurrentPage(page: number): void;
  setCurrentLimit(limit: number): void;
  resetExpenses(): void;
}

export const useExpensesStore = createFeatureStore<ExpensesState>((set, get, run) => {
  // Two separate lists, so that opening the entries of one type doesn't replace the rows or the
  // total of the list of all types.
  const all = createEntryList();
  const history = createEntryList();

  // Shared by `fetchExpenseTypes`, `loadExpenseTypes` and `loadOverview`, so that the three fill
  // the same field through the same slot, whichever of them asks.
  const typesOf = ({ tenantId, subLocationId }: Place) => ({
    slot: 'types',
    request: () => ExpensesService.getExpenseTypes(tenantId, subLocationId),
    receive: (expenseTypes: ExpenseType[]) => set({ expenseTypes }),
  });

  const summaryOf = ({ tenantId, subLocationId }: Place, filters?: ExpenseFilters) => ({
    slot: 'summary',
    request: () => ExpensesService.getExpenseSummary(tenantId, subLocationId, filters),
    receive: (expenseSummary: ExpenseSummary) => set({ expenseSummary }),
  });

  // An empty `subLocationId` becomes null, so '' and a missing branch give the same place. Without
  // a tenant ID nothing is requested, and the promise still resolves.
  async function loadAt([tenantId, subLocationId]: At, load: (place: Place) => Promise<unknown>) {
    if (tenantId) await load({ tenantId, subLocationId: subLocationId || null });
    else set({ error: NO_TENANT });
  }

  async function changeAt<Answer>(
    [tenantId]: At,
    request: () => Promise<Answer>,
    receive?: (answer: Answer) => void,
  ) {
    // Because the function is async, this reaches the caller as a rejection, before any request is
    // made.
    if (!tenantId) throw new Error(NO_TENANT);
    return run.change({ request, receive });
  }

  /** The types show the change at once, and nobody has to wait for the reload. */
  async function changeType<Answer>(
    at: At,
    request: () => Promise<Answer>,
    changed: (types: ExpenseType[], answer: Answer) => ExpenseType[],
  ) {
    // The types are read when the answer arrives, not before the request, so that changes made to
    // them in the meantime are kept. If the request fails, the error goes to the caller and the
    // reload below isn't started.
    const answer = await changeAt(at, request, (received) =>
      set({ expenseTypes: changed(get().expenseTypes, received) }),
    );
    // Not awaited: the caller gets its answer without waiting. A failure of this reload ends up in
    // `error` and doesn't make the finished change look failed.
    void get().fetchExpenseTypes(...at);
    return answer;
  }

  // Keys further down in this literal win over the spread ones, so both filter fields start as
  // `{}`. In the list mappings, the conditional spreads leave the filter key out when the list
  // isn't current or has no source, which keeps the value already stored.
  return {
    expenseTypes: [],
    ...run.own(all, (list) => ({
      expenseList: list,
      expenses: list.rows,
      ...(list.isCurrent && { currentFilters: list.source?.filters }),
      pagination: list.pagination,
    })),
    ...run.own(history, (list) => ({
      historyList: list,
      expenseEntries: list.rows,
      ...(list.source && { currentTypeFilters: list.source.filters }),
      pagination: list.pagination,
    })),
    currentExpense: null,
    expenseSummary: null,
    expenseChartData: null,
    currentFilters: {},
    currentTypeFilters: {},
    currentPage: 1,
    currentLimit: 10,

    fetchExpenseTypes: (...at) => loadAt(at, (place) => run.load(typesOf(place))),
    // No type name is given, so it stays undefined in the source and the list's `load` asks for
    // the entries of all types.
    fetchAllExpenses: (tenantId, subLocationId, page = 1, limit = PAGE_SIZE, filters = {}, append = false) =>
      loadAt([tenantId, subLocationId], (place) =>
        all.open(entrySource(place, filters), { page, limit, append }),
      ),
    // The type name becomes part of the source, so 'Rent' and 'Fuel / Oil' are different sources
    // even with equal filters. The default limit is 10 here, against `PAGE_SIZE` (20) for all
    // types.
    fetchExpensesByType: (
      typeName,
      tenantId,
      subLocationId,
      page = 1,
      limit = 10,
      filters = {},
      append = false,
    ) =>
      loadAt([tenantId, subLocationId], (place) =>
        history.open(entrySource(place, filters, typeName), { page, limit, append }),
      ),
    fetchExpenseById: (id, ...at) =>
      loadAt(at, () =>
        run.load({
          slot: 'entry',
          request: () => ExpensesService.getExpenseById(id, ...at),
          receive: (currentExpense) => set({ currentExpense }),
        }),
      ),
    fetchExpenseSummary: (tenantId, subLocationId, filters) =>
      loadAt([tenantId, subLocationId], (place) => run.load(summaryOf(place, filters))),
    fetchExpenseChartData: (tenantId, subLocationId, filters) =>
      loadAt([tenantId, subLocationId], () =>
        run.load({
          slot: 'chart',
          request: () => ExpensesService.getExpenseChartData(tenantId, subLocationId, filters),
          receive: (expenseChartData) => set({ expenseChartData }),
        }),
      ),
    // `run.fetch` hands the response or the error to the caller, where `fetchExpenseTypes` uses
    // `run.load` for the same request and leaves errors in the state.
    loadExpenseTypes: (place) => run.fetch(typesOf(place)),
    // The two requests run at the same time. If either fails, the whole call rejects, even when
    // the other one succeeds.
    async loadOverview(place, filters) {
      const [types, summary] = await Promise.all([
        run.fetch(typesOf(place)),
        run.fetch(summaryOf(place, filters)),
      ]);
      return { types, summary };
    },

    // The answer is the new id, from which the row is built with the given name and description.
    // With an empty id no row is added, and the type appears with the reload.
    createExpenseType: (name, description, ...at) =>
      changeType(
        at,
        () => ExpensesService.createExpenseType(name, description, ...at),
        (types, id) => (id ? [...types, { id, name, description }] : types),
      ),
    // The location can't be spread here as in the neighbouring actions: the service takes the
    // tenant before the type's id and the branch last.
    updateExpenseType: (id, name, description, tenantId, subLocationId) =>
      changeType(
        [tenantId, subLocationId],
        () => ExpensesService.updateExpenseType(tenantId, id, name, description, subLocationId),
        (types) => types.map((type) => (sameId(type.id, id) ? { ...type, name, description } : type)),
      ),
    deleteExpenseType: (id, ...at) =>
      changeType(
        at,
        () => ExpensesService.deleteExpenseType(id, ...at),
        (types) => types.filter((type) => !sameId(type.id, id)),
      ),
    // There is no `receive`, so the new entry's id goes to the caller and the lists keep their
    // rows until they are loaded again.
    createExpenseEntry: (entry, ...at) =>
      changeAt(at, () => ExpensesService.createExpenseEntry(entry, ...at)),

    // Earlier keys survive: with `{ startDate: '2020-01-01' }` stored, a call with `{}` keeps that
    // date, whereas `setCurrentTypeFilters({})` would drop it.
    setCurrentFilters: (filters) => set({ currentFilters: { ...get().currentFilters, ...filters } }),
    setCurrentTypeFilters: (currentTypeFilters) => set({ currentTypeFilters }),
    setCurrentPage: (currentPage) => set({ currentPage }),
    setCurrentLimit: (currentLimit) => set({ currentLimit }),
    resetExpenses: all.clear,
  };
});
