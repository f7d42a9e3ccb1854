import type { Identifier } from '@/domain/identifier';
import type { CreditNote, CreditNoteTransaction } from '@/domain/suppliers/creditNote';
import type { Branch, Place } from '@/services/core/place';
import { type CreditNoteFilters, CreditNoteService } from '@/services/suppliers/creditNote.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination } from '@/stores/core/listState';
import { createPaging, type List, splitQuery } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import { selectionActions } from '@/stores/core/selection';

type Client = typeof CreditNoteService;
type Filters = Pick<CreditNoteFilters, 'status'>;
type Source = Place & { supplierId: Identifier };

/** Same arguments and results as the client's. Errors are in the state and thrown. */
type PassedOn = Pick<
  Client,
  | 'getAllCreditNotes'
  | 'getCreditNoteSummary'
  | 'updateCreditNoteStatus'
  // No screen uses these yet.
  | 'updateExpiredCreditNotes'
  | 'createCreditNote'
  | 'applyCreditNote'
  | 'validateCreditNoteForUse'
>;

interface CreditNoteState extends PassedOn {
  /** The notes that can be used with one supplier. */
  availableList: List<CreditNote, Filters, Source>;
  /** The last list requested: a supplier's available notes, or a page of all notes. */
  creditNotes: CreditNote[];
  pagination: ListPagination;
  hasFetched: boolean;
  /** For the available notes. The page size is kept once it is set. */
  filters: CreditNoteFilters;
  selectedCreditNote: CreditNote | null;
  selectedCreditNoteRows: string[];
  transactions: CreditNoteTransaction[];
  transactionsLoading: boolean;
  transactionsError: string | null;
  transactionsPagination: ListPagination;

  // Also unused.
  /** Never throw: errors are only in the state. */
  fetchAvailableCreditNotes(...question: Parameters<Client['getAvailableCreditNotes']>): Promise<void>;
  getCreditNoteById(tenantId: Identifier, creditNoteId: Identifier, branch?: Branch): Promise<void>;
  fetchCreditNoteTransactions: Client['getCreditNoteTransactions'];
  fetchCreditNoteStatusHistory: Client['getCreditNoteStatusHistory'];
  clearTransactions(): void;
  setFilters(filters: CreditNoteFilters): void;
  setSelectedCreditNote(note: CreditNote | null): void;
  toggleCreditNoteRowSelection(id: string): void;
  selectAllCreditNoteRows(ids: string[]): void;
  clearCreditNoteSelection(): void;
  reset(): void;
}

export const IDS_REQUIRED = 'Tenant ID and Supplier ID are required';

const NO_TRANSACTIONS = {
  transactions: [],
  transactionsError: null,
  transactionsPagination: { page: 1, limit: 20, total: 0, totalPages: 0 },
};

const TRANSACTIONS_LOAD = {
  slot: 'transactions',
  flag: 'transactionsLoading',
  errorField: 'transactionsError',
} as const;

export const useCreditNoteStore = createFeatureStore<CreditNoteState>((set, get, run) => {
  const available = createPaging<CreditNote, Filters, Source>({
    load: ({ source: { tenantId, subLocationId, supplierId }, page, limit, search }) =>
      CreditNoteService.getAvailableCreditNotes(tenantId, supplierId, subLocationId, {
        page,
        limit,
        searchTerm: search,
      }),
    filters: { status: 'active' },
    pageSize: 20,
  });
  const selection = selectionActions<string>((next) =>
    set({ selectedCreditNoteRows: next(get().selectedCreditNoteRows) }),
  );

  function replaceNote(changed: CreditNote | null) {
    if (!changed) return;
    const renewed = (note: CreditNote) => (note.id === changed.id ? changed : note);
    const { creditNotes, pagination, selectedCreditNote } = get();
    available.changeRows((rows) => rows.map(renewed));
    set({
      creditNotes: creditNotes.map(renewed),
      pagination,
      selectedCreditNote: selectedCreditNote && renewed(selectedCreditNote),
    });
  }

  return {
    ...run.own(available, (list) => ({
      availableList: list,
      creditNotes: list.rows,
      pagination: list.pagination,
      hasFetched: list.hasFetched,
      filters: { ...list.query, searchTerm: list.search },
    })),
    selectedCreditNote: null,
    selectedCreditNoteRows: [],
    ...NO_TRANSACTIONS,
    transactionsLoading: false,

    async fetchAvailableCreditNotes(tenantId, supplierId, subLocationId = null, filters = {}) {
      if (tenantId && supplierId)
        await available.open({ tenantId, subLocationId, supplierId }, splitQuery(filters));
      else set({ error: IDS_REQUIRED });
    },
    async getAllCreditNotes(tenantId, ...question) {
      if (!tenantId) throw new Error(NO_TENANT);
      return run.fetch({
        slot: 'all',
        request: () => CreditNoteService.getAllCreditNotes(tenantId, ...question),
        receive: ({ data, ...pagination }) => set({ creditNotes: data, pagination, hasFetched: true }),
      });
    },
    getCreditNoteById: (...question) =>
      run.load({
        slot: 'note',
        request: () => CreditNoteService.getCreditNoteById(...question),
        receive: (selectedCreditNote) => set({ selectedCreditNote }),
      }),
    getCreditNoteSummary: (...question) =>
      run.fetch({ slot: 'summary', request: () => CreditNoteService.getCreditNoteSummary(...question) }),
    fetchCreditNoteTransactions: (...question) =>
      run.fetch({
        ...TRANSACTIONS_LOAD,
        request: () => CreditNoteService.getCreditNoteTransactions(...question),
        receive: ({ data, ...figures }) => set({ transactions: data, transactionsPagination: figures }),
      }),
    fetchCreditNoteStatusHistory: (...question) =>
      run.fetch({
        ...TRANSACTIONS_LOAD,
        request: () => CreditNoteService.getCreditNoteStatusHistory(...question),
        receive: ({ statusChanges, ...figures }) =>
          set({ transactions: statusChanges, transactionsPagination: figures }),
      }),

    updateCreditNoteStatus: (...given) =>
      run.change({
        request: () => CreditNoteService.updateCreditNoteStatus(...given),
        receive: replaceNote,
      }),
    updateExpiredCreditNotes: run.changeOf(CreditNoteService.updateExpiredCreditNotes),
    createCreditNote: run.changeOf(CreditNoteService.createCreditNote),
    applyCreditNote: run.changeOf(CreditNoteService.applyCreditNote),
    validateCreditNoteForUse: run.changeOf(CreditNoteService.validateCreditNoteForUse),

    clearTransactions: () => set(NO_TRANSACTIONS),
    setFilters: (filters) => available.remember(splitQuery(filters)),
    setSelectedCreditNote: (selectedCreditNote) => set({ selectedCreditNote }),
    toggleCreditNoteRowSelection: selection.toggleRow,
    selectAllCreditNoteRows: selection.selectAll,
    clearCreditNoteSelection: selection.clearSelection,
    reset: run.reset,
  };
});
