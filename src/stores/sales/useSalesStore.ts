import type { Sale } from '@/domain/sales/sale';
import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import type { Place } from '@/services/core/place';
import { type SalesFilters, SalesService } from '@/services/sales/sales.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging, splitQuery } from '@/stores/core/paging';
import { fetchList, NO_TENANT, resultOf } from '@/stores/core/results';
import { ALL_TIME } from '@/utils/values/periods';
import type { SalesState } from './salesState';

const ALL_NEWEST_FIRST = { ...NEWEST_FIRST, ...ALL_TIME };
const FIRST_PAGE = { page: 1, limit: 20 };

function createList(getPage: typeof SalesService.getSales) {
  return createPaging<Sale, SalesFilters, Place>({
    load: ({ source, page, limit, search, filters }) =>
      getPage(source.tenantId, source.subLocationId, { ...filters, page, limit, searchTerm: search }),
    filters: { ...ALL_NEWEST_FIRST, facilityId: '' },
    pageSize: FIRST_PAGE.limit,
  });
}

export const useSalesStore = createFeatureStore<SalesState>((set, get, run) => {
  const sales = createList(SalesService.getSales);
  const returns = createList(SalesService.getSalesReturns);
  /** The customer whose sales are in `customerSales`. */
  let heldCustomerId = '';

  const changeSale = (request: () => Promise<void>, message: string) =>
    resultOf(run.change({ request }), message);

  return {
    ...run.own(sales, (list) => ({
      salesList: list,
      sales: list.rows,
      salesFilters: { ...list.query, searchTerm: list.search },
      selectedRows: list.selectedIds,
      pagination: list.pagination,
      currentPage: list.page,
      totalPages: list.hasFetched ? list.totalPages : 1,
      hasFetched: list.hasFetched,
      isLoadingMore: list.isLoadingMore,
    })),
    ...run.own(returns, (list) => ({
      returnsList: list,
      salesReturns: list.rows,
      returnsFilters: { ...list.query, searchTerm: list.search },
      selectedReturnRows: list.selectedIds,
    })),
    customerSales: [],
    customerSalesFilters: { ...FIRST_PAGE, ...ALL_NEWEST_FIRST, searchTerm: '' },
    customerSalesPagination: { ...FIRST_PAGE, total: 0, totalPages: 0 },
    customerSalesLoading: false,
    selectedSale: null,
    selectedReturn: null,
    salesAnalysis: null,

    fetchSales: fetchList(sales, set),
    fetchSalesReturns: fetchList(returns, set),

    async fetchCustomerSales(tenantId, customerId, subLocationId, changes = {}) {
      if (!tenantId || !customerId) {
        set({ error: 'Tenant ID and Customer ID are required' });
        return;
      }
      if (customerId !== heldCustomerId) set({ customerSales: [] });
      heldCustomerId = customerId;
      const filters = { ...ALL_NEWEST_FIRST, noPagination: true, ...get().customerSalesFilters, ...changes };
      await run.load({
        slot: 'customer sales',
        flag: 'customerSalesLoading',
        request: () => SalesService.getCustomerSales(tenantId, customerId, subLocationId, filters),
        receive: ({ data }) => set({ customerSales: data, customerSalesFilters: filters }),
      });
    },

    async fetchSalesAnalysis(tenantId, ...question) {
      if (!tenantId) {
        set({ error: NO_TENANT });
        return;
      }
      set({ salesAnalysis: null });
      await run.load({
        slot: 'analysis',
        request: () => SalesService.getSalesAnalysis(tenantId, ...question),
        receive: (salesAnalysis) => set({ salesAnalysis }),
      });
    },

    getSaleById: (...which) =>
      run.load({
        slot: 'sale',
        request: () => SalesService.getSaleById(...which),
        receive: (selectedSale) => set({ selectedSale }),
      }),
    getReturnById: (...which) =>
      run.load({
        slot: 'return',
        request: () => SalesService.getSalesReturnById(...which),
        receive: (selectedReturn) => set({ selectedReturn }),
      }),

    createSale: run.changeOf(SalesService.createSale),
    createSalesReturn: run.changeOf(SalesService.createSalesReturn),
    updateSaleStatus: (change) =>
      changeSale(() => SalesService.updateSaleStatus(change), 'Sale status updated successfully'),
    cancelSale: (cancellation) =>
      changeSale(() => SalesService.cancelSale(cancellation), 'Sale cancelled successfully'),
    updateSaleComment: run.changeOf(SalesService.updateSaleComment),

    setSalesFilters: (filters) => sales.remember(splitQuery(filters)),
    setReturnsFilters: (filters) => returns.remember(splitQuery(filters)),
    setCustomerSalesFilters: (filters) =>
      set({ customerSalesFilters: { ...get().customerSalesFilters, ...filters } }),
    setSelectedSale: (selectedSale) => set({ selectedSale }),
    setSelectedReturn: (selectedReturn) => set({ selectedReturn }),
    toggleRowSelection: sales.toggleRow,
    toggleReturnRowSelection: returns.toggleRow,
    selectAllRows: sales.selectAll,
    selectAllReturnRows: returns.selectAll,
    clearSelection: sales.clearSelection,
    clearReturnSelection: returns.clearSelection,
    clearCustomerSales: () => set({ customerSales: [] }),
    setLoadingMore: (isLoadingMore) => set({ isLoadingMore }),
    reset: run.reset,
  };
});
