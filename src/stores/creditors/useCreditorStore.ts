import type { CreditRecord } from '@/domain/creditors/creditRecord';
import type { ManualAdjustment } from '@/domain/creditors/manualAdjustment';
import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import type {
  CreditListFilters,
  CreditPagination,
  CustomerOutstandingBreakdown,
} from '@/services/creditors/creditor.requests';
import { CreditorService } from '@/services/creditors/creditor.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging, type List, splitQuery } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import { sameData } from '@/utils/values/records';

/** The filters and order of a list of debts, without its search. */
export type CreditChoices = Omit<CreditListFilters, 'page' | 'limit' | 'searchTerm'>;

type OfCustomer = Parameters<typeof CreditorService.getCustomerManualAdjustments>;

interface CreditorState {
  creditorList: List<CreditRecord, CreditChoices, Place>;
  /** The current page. */
  creditors: CreditRecord[];
  pagination: CreditPagination;
  filters: CreditListFilters;
  selectedRows: string[];
  hasFetched: boolean;
  /** The query that `creditors` belongs to; null once they may be stale. */
  lastFetchParams: (Place & { filters: CreditListFilters }) | null;
  selectedCreditor: CreditRecord | null;
  /** One customer's. */
  manualAdjustments: ManualAdjustment[];
  manualAdjustmentsLoading: boolean;
  manualAdjustmentsError: string | null;
  /** As sent by the service. */
  outstandingSummary: unknown;
  outstandingSummaryLoading: boolean;
  outstandingSummaryError: string | null;

  // Errors of loads are only in the state; those of changes are also thrown.
  updatePayment: typeof CreditorService.updatePayment;

  // No screen uses these yet.
  createManualAdjustment: typeof CreditorService.createManualAdjustment;
  /** Doesn't reload an existing first page, unless forced. */
  fetchCreditors(
    tenantId: Identifier,
    branch?: Branch,
    filters?: CreditListFilters,
    force?: boolean,
  ): Promise<void>;
  fetchManualAdjustments(...question: OfCustomer): Promise<void>;
  fetchOutstandingSummary(tenantId: Identifier, branch?: Branch): Promise<void>;
  fetchCustomerOutstandingBreakdown(...question: OfCustomer): Promise<CustomerOutstandingBreakdown | null>;
  setFilters(filters: CreditListFilters): void;
  setSelectedCreditor(creditor: CreditRecord | null): void;
  toggleRowSelection(recordId: string): void;
  /** Selects the given records, or none if as many are already selected. */
  selectAllRows(recordIds: string[]): void;
  clearSelection(): void;
  clearManualAdjustments(): void;
  clearAllErrors(): void;
  reset(): void;
}

const NO_CUSTOMER = 'Tenant ID and Customer ID are required';
const ADJUSTMENTS = { flag: 'manualAdjustmentsLoading', errorField: 'manualAdjustmentsError' } as const;
const NO_ADJUSTMENTS = {
  manualAdjustments: [],
  manualAdjustmentsLoading: false,
  manualAdjustmentsError: null,
};

export const useCreditorStore = createFeatureStore<CreditorState>((set, get, run) => {
  const list = createPaging<CreditRecord, CreditChoices, Place>({
    async load({ source, page, limit, search, filters }) {
      const query = { searchTerm: search, page, limit, ...filters };
      const { records, total } = await CreditorService.getCreditors(
        source.tenantId,
        source.subLocationId,
        query,
      );
      return { data: records, total };
    },
    filters: {},
    pageSize: 20,
    isNumbered: true,
  });

  return {
    ...run.own(list, (creditorList) => {
      const { rows, page, pageSize: limit, total, totalPages, source, isCurrent, failure } = creditorList;
      const filters = { ...creditorList.query, searchTerm: creditorList.search || undefined };
      return {
        creditorList,
        creditors: rows,
        pagination: { page, limit, total, pages: Math.max(1, totalPages) },
        filters,
        selectedRows: creditorList.selectedIds,
        hasFetched: creditorList.hasFetched,
        lastFetchParams:
          source && isCurrent && !failure ? { ...source, filters: { ...filters, page } } : null,
      };
    }),
    ...NO_ADJUSTMENTS,
    selectedCreditor: null,
    outstandingSummary: null,
    outstandingSummaryLoading: false,
    outstandingSummaryError: null,

    async fetchCreditors(tenantId, subLocationId = null, given = {}, force = false) {
      if (!tenantId) return set({ error: NO_TENANT });
      const filters = { ...get().filters, page: 1, ...given };
      const isThere =
        filters.page === 1 && sameData({ tenantId, subLocationId, filters }, get().lastFetchParams);
      if (force || !isThere) await list.open({ tenantId, subLocationId }, splitQuery(filters));
    },

    async fetchManualAdjustments(...question) {
      const [tenantId, customerId] = question;
      if (!tenantId || !customerId) return set({ manualAdjustmentsError: NO_CUSTOMER });
      set({ manualAdjustments: get().manualAdjustments.filter((held) => held.customerId === customerId) });
      await run.load({
        ...ADJUSTMENTS,
        slot: 'adjustments',
        request: () => CreditorService.getCustomerManualAdjustments(...question),
        receive: (manualAdjustments) => set({ manualAdjustments }),
      });
    },

    async fetchOutstandingSummary(tenantId, branch) {
      if (!tenantId) return set({ outstandingSummaryError: NO_TENANT });
      await run.load({
        flag: 'outstandingSummaryLoading',
        errorField: 'outstandingSummaryError',
        slot: 'summary',
        request: () => CreditorService.getTotalOutstandingSummary(tenantId, branch),
        receive: (outstandingSummary) => set({ outstandingSummary }),
      });
    },

    async fetchCustomerOutstandingBreakdown(...question) {
      const [tenantId, customerId] = question;
      if (!tenantId || !customerId) {
        set({ error: NO_CUSTOMER });
        return null;
      }
      const asking = run.fetch({
        slot: 'breakdown',
        request: () => CreditorService.getCustomerOutstandingBreakdown(...question),
      });
      // The error is already in the state.
      return asking.catch(() => null);
    },

    updatePayment: run.changeOf(CreditorService.updatePayment),

    async createManualAdjustment(request) {
      const answer = await run.change({
        ...ADJUSTMENTS,
        request: () => CreditorService.createManualAdjustment(request),
      });
      await get().fetchManualAdjustments(request.tenantId, request.customerId, request.subLocationId);
      return answer;
    },

    setFilters: (filters) => list.remember(splitQuery(filters)),
    setSelectedCreditor: (selectedCreditor) => set({ selectedCreditor }),
    toggleRowSelection: list.toggleRow,
    selectAllRows: list.selectAll,
    clearSelection: list.clearSelection,
    clearManualAdjustments: () => set(NO_ADJUSTMENTS),
    clearAllErrors: () => set({ error: null, manualAdjustmentsError: null, outstandingSummaryError: null }),
    reset: run.reset,
  };
});
