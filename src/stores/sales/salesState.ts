/*
 * Describes the state and methods of the sales store, with no code that runs. It covers three sets
 * of rows: sales, returns and the sales of one customer, each with its own filters. Creating
 * returns an id and changing a status returns a Result, while the methods that resolve to nothing
 * leave their outcome to be read from the state.
 */
import type { Identifier } from '@/domain/identifier';
import type { Sale, SalesReturn } from '@/domain/sales/sale';
import type { Branch, Place } from '@/services/core/place';
import type {
  Cancellation,
  CustomerSalesFilters,
  ReturnCreation,
  SaleCreation,
  SalesFilters,
  StatusChange,
} from '@/services/sales/sales.service';
import type { ListPagination } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';
import type { FetchList, Result } from '@/stores/core/results';

export interface SalesState {
  /**
   * The complete paging of the sales, next to the separate fields below for rows, filters and
   * selection.
   */
  salesList: List<Sale, SalesFilters, Place>;
  sales: Sale[];
  salesFilters: SalesFilters;
  selectedRows: string[];
  /** These five are for the sales. The returns have their own, in `returnsList`. */
  pagination: ListPagination;
  currentPage: number;
  totalPages: number;
  hasFetched: boolean;
  isLoadingMore: boolean;

  returnsList: List<SalesReturn, SalesFilters, Place>;
  salesReturns: SalesReturn[];
  returnsFilters: SalesFilters;
  /**
   * Kept apart from selectedRows, so selecting returns needn't disturb the selected sales.
   */
  selectedReturnRows: string[];

  /** All sales of one customer, so the paging never changes. */
  customerSales: Sale[];
  customerSalesFilters: CustomerSalesFilters;
  customerSalesPagination: ListPagination;
  /**
   * Separate from the loading of the two main lists, so a customer's sales can show their own
   * progress.
   */
  customerSalesLoading: boolean;

  selectedSale: Sale | null;
  selectedReturn: SalesReturn | null;
  /**
   * Has no known shape, so a reader must check or narrow it before using any part.
   */
  salesAnalysis: unknown;

  /** Both return the new id. Changes don't reload any list: that is up to the caller. */
  createSale(creation: SaleCreation): Promise<string>;
  createSalesReturn(creation: ReturnCreation): Promise<string>;
  /**
   * The reason is optional and comes on top of the fields of a StatusChange.
   */
  updateSaleStatus(change: StatusChange & { notificationReason?: string }): Promise<Result>;
  cancelSale(cancellation: Cancellation): Promise<Result>;

  // No screen uses these yet.
  fetchSales: FetchList<SalesFilters>;
  fetchSalesReturns: FetchList<SalesFilters>;
  fetchCustomerSales(
    tenantId: Identifier,
    customerId: string,
    subLocationId?: Branch,
    filters?: CustomerSalesFilters,
  ): Promise<void>;
  fetchSalesAnalysis(
    tenantId: Identifier,
    subLocationId?: Branch,
    startDate?: string,
    endDate?: string,
    filterBy?: string,
  ): Promise<void>;
  /**
   * Resolves to nothing, so the caller doesn't get the sale from the promise itself.
   */
  getSaleById(tenantId: Identifier, saleId: string, subLocationId?: Branch): Promise<void>;
  getReturnById(tenantId: Identifier, returnId: string, subLocationId?: Branch): Promise<void>;
  /**
   * userId is required and stands before the optional branch, so the order of arguments differs
   * from the methods above.
   */
  updateSaleComment(
    tenantId: Identifier,
    saleId: string,
    comment: string,
    userId: Identifier,
    subLocationId?: Branch,
  ): Promise<void>;
  setSalesFilters(filters: SalesFilters): void;
  setReturnsFilters(filters: SalesFilters): void;
  setCustomerSalesFilters(filters: CustomerSalesFilters): void;
  setSelectedSale(sale: Sale | null): void;
  setSelectedReturn(salesReturn: SalesReturn | null): void;
  toggleRowSelection(saleId: string): void;
  toggleReturnRowSelection(returnId: string): void;
  /** Both select the given rows, or none if as many are already selected. */
  selectAllRows(saleIds: string[]): void;
  selectAllReturnRows(returnIds: string[]): void;
  clearSelection(): void;
  clearReturnSelection(): void;
  clearCustomerSales(): void;
  /**
   * The flag can also be set from outside, and whoever sets it to true has to set it back.
   */
  setLoadingMore(isLoadingMore: boolean): void;
  reset(): void;
}
