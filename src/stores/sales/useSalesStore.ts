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

function createList(getPage: typeof SalesService.getSales, fallback: string) {
  return createPaging<Sale, SalesFilters, Place>({
    load: ({ source, page, limit, search, filters }) =>
      getPage(source.tenantId, source.subLocationId, { ...filters, page, limit, searchTerm: search }),
    fallback,
    filters: { ...ALL_NEWEST_FIRST, facilityId: '' },
    pageSize: FIRST_PAGE.limit,
  });
}

export const useSalesStore = createFeatureStore<SalesState>((set, get, run) => {
  const sales = createList(SalesService.getSales, 'Failed to fetch sales');
  const returns = createList(SalesService.getSalesReturns, 'Failed to fetch sales returns');
  /** The customer whose sales are in `customerSales`. */
  let heldCustomerId = '';

  const changeSale = (request: () => Promise<void>, message: string, fallback: string) =>
    resultOf(run.change({ request, fallback }), message, fallback);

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
        question: 'customer sales',
        flag: 'customerSalesLoading',
        request: () => SalesService.getCustomerSales(tenantId, customerId, subLocationId, filters),
        receive: ({ data }) => set({ customerSales: data, customerSalesFilters: filters }),
        fallback: 'Failed to fetch customer sales',
      });
    },

    async fetchSalesAnalysis(tenantId, ...question) {
      if (!tenantId) {
        set({ error: NO_TENANT });
        return;
      }
      set({ salesAnalysis: null });
      await run.load({
        question: 'analysis',
        request: () => SalesService.getSalesAnalysis(tenantId, ...question),
        receive: (salesAnalysis) => set({ salesAnalysis }),
        fallback: 'Failed to fetch sales analysis',
      });
    },

    getSaleById: (...which) =>
      run.load({
        question: 'sale',
        request: () => SalesService.getSaleById(...which),
        receive: (selectedSale) => set({ selectedSale }),
        fallback: 'Failed to fetch sale',
      }),
    getReturnById: (...which) =>
      run.load({
        question: 'return',
        request: () => SalesService.getSalesReturnById(...which),
        receive: (selectedReturn) => set({ selectedReturn }),
        fallback: 'Failed to fetch sales return',
      }),

    createSale: run.changeOf(SalesService.createSale, 'Failed to create sale'),
    createSalesReturn: run.changeOf(SalesService.createSalesReturn, 'Failed to create sales return'),
    updateSaleStatus: (change) =>
      changeSale(
        () => SalesService.updateSaleStatus(change),
        'Sale status updated successfully',
        'Failed to update sale status',
      ),
    cancelSale: (cancellation) =>
      changeSale(
        () => SalesService.cancelSale(cancellation),
        'Sale cancelled successfully',
        'Failed to cancel sale',
      ),
    updateSaleComment: run.changeOf(SalesService.updateSaleComment, 'Failed to update sale comment'),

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
