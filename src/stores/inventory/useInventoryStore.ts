import type { Identifier } from '@/domain/identifier';
import type { InventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import type { Branch, Place } from '@/services/core/place';
import { InventoryService } from '@/services/inventory/inventory.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination } from '@/stores/core/listState';
import { createPaging, type List } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import { ALL_TIME, type DateRange, getCurrentMonthDateRange, isSameRange } from '@/utils/values/periods';

/** The list has the product's name as its search. */
type ListFilters = DateRange & { sortBy: string; sortOrder: 'asc' | 'desc'; lowStock: boolean };
export type ReportFilters = ListFilters & { productName: string };
type ProductAt = Place & { productId: Identifier };

const FILTERS: ListFilters = { ...ALL_TIME, sortBy: 'productName', sortOrder: 'asc', lowStock: false };
const PAGE_SIZE = 20;

interface InventoryState {
  currentTenantId: Identifier | null;
  currentSubLocationId: Branch;
  setContext(tenantId: Identifier, subLocationId?: Branch): void;

  inventoryList: List<InventoryReportItem, ListFilters, Place>;
  inventory: InventoryReportItem[];
  filters: ReportFilters;
  /** A period chosen by the user is kept; "this month" follows the date. */
  hasOwnPeriod: boolean;
  pagination: ListPagination;
  hasMore: boolean;
  loadingMore: boolean;
  /** Counts the completed refreshes. */
  refreshTrigger: number;
  setPageSize(limit: number): Promise<void>;
  /** Doesn't load anything, like the other setters and resets. */
  setFilters(filters: Partial<ReportFilters>): void;

  historyList: List<InventoryHistoryEntry, DateRange, ProductAt>;
  inventoryHistory: InventoryHistoryEntry[];
  selectedInventory: { productId: Identifier } | null;
  historyFilters: DateRange;
  historyPagination: ListPagination;
  hasMoreHistory: boolean;
  loadingHistory: boolean;
  loadingMoreHistory: boolean;
  resetHistory(): void;

  // No screen uses these yet.
  fetchInventory(append?: boolean): Promise<void>;
  loadMoreInventory(): Promise<void>;
  refresh(): Promise<void>;
  setPagination(pagination: { page?: number; limit?: number }): void;
  resetFilters(): void;
  resetInventory(): void;
  fetchInventoryHistory(productId: Identifier, append?: boolean): Promise<void>;
  loadMoreHistory(): Promise<void>;
  setHistoryFilters(filters: Partial<DateRange>): void;
  setSelectedInventory(selected: { productId: Identifier } | null): void;
}

/** The stock report of a period, and the movements of one product in it. */
export const useInventoryStore = createFeatureStore<InventoryState>((set, get, run) => {
  const report = createPaging<InventoryReportItem, ListFilters, Place>({
    load: ({ source, page, limit, search, filters: { sortBy, sortOrder, ...filters } }) =>
      InventoryService.getInventory(
        source.tenantId,
        source.subLocationId,
        { page, limit, sortBy, sortOrder },
        { productName: search, ...filters },
      ),
    filters: FILTERS,
    pageSize: PAGE_SIZE,
  });
  const history = createPaging<InventoryHistoryEntry, DateRange, ProductAt>({
    load: ({ source: { tenantId, productId, subLocationId }, page, limit, filters }) =>
      InventoryService.getProductHistory(tenantId, productId, subLocationId, filters, { page, limit }),
    filters: ALL_TIME,
  });

  function currentPlace(): Place | null {
    const { currentTenantId: tenantId, currentSubLocationId: subLocationId } = get();
    return tenantId ? { tenantId, subLocationId } : null;
  }

  const hasNextPage = (list: { hasMore: boolean; isLoading: boolean }) => list.hasMore && !list.isLoading;

  async function fetchInventory(append = false) {
    const place = currentPlace();
    if (!place) set({ error: NO_TENANT });
    else if (!append || hasNextPage(report.current())) await report.open(place, { append });
  }

  async function fetchInventoryHistory(productId: Identifier, append = false) {
    const place = currentPlace();
    if (!place || !productId || (append && !hasNextPage(history.current()))) return;
    await history.open({ ...place, productId }, { append });
  }

  return {
    currentTenantId: null,
    currentSubLocationId: null,
    setContext: (currentTenantId, currentSubLocationId = null) =>
      set({ currentTenantId, currentSubLocationId }),

    ...run.own(report, (list) => ({
      inventoryList: list,
      inventory: list.rows,
      filters: { ...list.filters, productName: list.search },
      pagination: list.pagination,
      hasMore: list.hasMore,
      loadingMore: list.isLoadingMore,
    })),
    hasOwnPeriod: false,
    refreshTrigger: 0,
    fetchInventory,
    loadMoreInventory: () => fetchInventory(true),
    async setPageSize(limit) {
      report.remember({ limit });
      if (currentPlace()) await fetchInventory();
    },
    async refresh() {
      await fetchInventory();
      set({ refreshTrigger: get().refreshTrigger + 1 });
    },
    setFilters({ productName: search, ...filters }) {
      report.remember({ search, changedFilters: filters });
      if (filters.startDate === undefined && filters.endDate === undefined) return;
      set({ hasOwnPeriod: !isSameRange(get().filters, getCurrentMonthDateRange()) });
    },
    setPagination: ({ page, limit }) => report.remember({ page, limit }),
    resetFilters() {
      report.remember({ limit: PAGE_SIZE });
      get().setFilters({ ...FILTERS, ...getCurrentMonthDateRange(), productName: '' });
    },
    resetInventory: report.clear,

    loadingHistory: false,
    ...run.own(
      history,
      (list) => ({
        historyList: list,
        inventoryHistory: list.rows,
        historyFilters: list.filters,
        historyPagination: list.pagination,
        hasMoreHistory: list.hasMore,
        loadingMoreHistory: list.isLoadingMore,
      }),
      { flag: 'loadingHistory' },
    ),
    selectedInventory: null,
    fetchInventoryHistory,
    loadMoreHistory: () => fetchInventoryHistory(get().selectedInventory?.productId ?? '', true),
    setHistoryFilters: (changedFilters) => history.remember({ changedFilters }),
    setSelectedInventory: (selectedInventory) => set({ selectedInventory }),
    resetHistory: history.reset,
  };
});
