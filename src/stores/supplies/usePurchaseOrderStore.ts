import type { Identifier } from '@/domain/identifier';
import { afterDelivery } from '@/domain/supplies/delivery';
import type { Supply, SupplyReturn } from '@/domain/supplies/supply';
import type { Branch } from '@/services/core/place';
import type { SupplyFilters } from '@/services/supplies/purchaseOrder.requests';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import type { ListPagination } from '@/stores/core/listState';
import { splitQuery } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import { createOrderList, filtersOf, type OrderList } from './orderList';

interface PurchaseOrderData {
  supplyList: OrderList<Supply>;
  supplies: Supply[];
  supplyFilters: SupplyFilters;
  supplyPagination: ListPagination;
  selectedSupplyRows: string[];
  hasFetchedSupplies: boolean;
  selectedSupply: Supply | null;

  returnList: OrderList<SupplyReturn>;
  returns: SupplyReturn[];
  returnFilters: SupplyFilters;
  returnPagination: ListPagination;
  selectedReturnRows: string[];
  hasFetchedReturns: boolean;
  selectedReturn: SupplyReturn | null;
}

/** The client's own operations. Errors are in the state and thrown; the caller reloads its list. */
type Operations = Pick<
  typeof PurchaseOrderService,
  | 'createSupply'
  | 'createReturn'
  | 'updateSupplyStatus'
  | 'updateReturnStatus'
  | 'updatePaymentType'
  | 'recordPartialDelivery'
  | 'cancelSupply'
  | 'checkCancelEligibility'
>;

interface PurchaseOrderState extends PurchaseOrderData, Operations {
  // No screen uses these yet.
  /** Loads the first page by default. */
  fetchSupplies(
    tenantId: Identifier,
    branch?: Branch,
    filters?: SupplyFilters,
    isLoadMore?: boolean,
  ): Promise<void>;
  /** Stays on the current page by default. */
  fetchReturns(tenantId: Identifier, branch?: Branch, filters?: SupplyFilters): Promise<void>;
  getSupplyById(tenantId: Identifier, supplyId: Identifier, branch?: Branch): Promise<void>;
  getReturnById(tenantId: Identifier, returnId: Identifier, branch?: Branch): Promise<void>;
  /** These two don't load anything. */
  setSupplyFilters(filters: SupplyFilters): void;
  setReturnFilters(filters: SupplyFilters): void;
  setSelectedSupply(supply: Supply | null): void;
  setSelectedReturn(supplyReturn: SupplyReturn | null): void;
  toggleSupplyRowSelection(id: string): void;
  toggleReturnRowSelection(id: string): void;
  selectAllSupplyRows(ids: string[]): void;
  selectAllReturnRows(ids: string[]): void;
  clearSupplySelection(): void;
  clearReturnSelection(): void;
  reset(): void;
}

export const usePurchaseOrderStore = createFeatureStore<PurchaseOrderState>((set, get, run) => {
  const client = PurchaseOrderService;
  const supplies = createOrderList(client.getSupplies);
  const returns = createOrderList(client.getReturns);

  return {
    ...run.own(supplies, (list) => ({
      supplyList: list,
      supplies: list.rows,
      supplyFilters: filtersOf(list),
      supplyPagination: list.pagination,
      selectedSupplyRows: list.selectedIds,
      hasFetchedSupplies: list.hasFetched,
    })),
    ...run.own(returns, (list) => ({
      returnList: list,
      returns: list.rows,
      returnFilters: filtersOf(list),
      returnPagination: list.pagination,
      selectedReturnRows: list.selectedIds,
      hasFetchedReturns: list.hasFetched,
    })),
    selectedSupply: null,
    selectedReturn: null,

    async fetchSupplies(tenantId, subLocationId = null, filters = {}, isLoadMore = false) {
      if (!tenantId) return set({ error: NO_TENANT });
      const page = filters.page || (isLoadMore && get().supplyFilters.page) || 1;
      const append = isLoadMore && page > 1;
      await supplies.open({ tenantId, subLocationId }, { ...splitQuery(filters), page, append });
    },
    async fetchReturns(tenantId, subLocationId = null, filters = {}) {
      if (!tenantId) return set({ error: NO_TENANT });
      const page = filters.page || get().returnFilters.page;
      await returns.open({ tenantId, subLocationId }, { ...splitQuery(filters), page });
    },
    getSupplyById: (...question) =>
      run.load({
        slot: 'supply',
        request: () => client.getSupplyById(...question),
        receive: get().setSelectedSupply,
      }),
    getReturnById: (...question) =>
      run.load({
        slot: 'return',
        request: () => client.getReturnById(...question),
        receive: get().setSelectedReturn,
      }),
    checkCancelEligibility: (...question) =>
      run.fetch({ slot: 'eligibility', request: () => client.checkCancelEligibility(...question) }),

    createSupply: run.changeOf(client.createSupply),
    createReturn: run.changeOf(client.createReturn),
    updateSupplyStatus: run.changeOf(client.updateSupplyStatus, ({ supplyId, status }) =>
      supplies.changeRow(supplyId, () => ({ status })),
    ),
    updateReturnStatus: run.changeOf(client.updateReturnStatus, ({ returnId, status }) =>
      returns.changeRow(returnId, () => ({ status })),
    ),
    updatePaymentType: run.changeOf(client.updatePaymentType, ({ supplyId, paymentType, accountNumber }) =>
      supplies.changeRow(supplyId, () => ({ paymentType, accountNumber })),
    ),
    recordPartialDelivery: run.changeOf(client.recordPartialDelivery, (_tenantId, supplyId, body) => {
      const { deliveredItems: items, deliveredBy } = body;
      const delivery = { items, deliveredBy, deliveredAt: new Date().toISOString() };
      supplies.changeRow(supplyId, (supply) => afterDelivery(supply, delivery));
    }),
    cancelSupply: run.changeOf(client.cancelSupply, (_tenantId, supplyId) =>
      supplies.changeRow(supplyId, () => ({ status: 'cancelled' })),
    ),

    setSupplyFilters: (filters) => supplies.remember({ ...splitQuery(filters), page: filters.page || 1 }),
    setReturnFilters: (filters) => returns.remember({ ...splitQuery(filters), page: filters.page || 1 }),
    setSelectedSupply: (selectedSupply) => set({ selectedSupply }),
    setSelectedReturn: (selectedReturn) => set({ selectedReturn }),
    toggleSupplyRowSelection: supplies.toggleRow,
    toggleReturnRowSelection: returns.toggleRow,
    selectAllSupplyRows: supplies.selectAll,
    selectAllReturnRows: returns.selectAll,
    clearSupplySelection: supplies.clearSelection,
    clearReturnSelection: returns.clearSelection,
    reset: run.reset,
  };
});
