/*
 * Manages two paged lists, the current and the deleted products, and copies both into plain state
 * fields through run.own. fetchProducts merges new filters into the present ones and loads only if
 * the resulting query differs from the last good one. Changes check the role first. Creating and
 * updating then reload the list, while deleting and restoring move rows between the two lists
 * without a reload. The role comes from setAuthContext, which therefore has to run before any
 * change.
 */
import type { Identifier } from '@/domain/identifier';
import type { Product, ProductInput } from '@/domain/products/product';
import { may, mayChangeProduct, type Right } from '@/domain/session/rights';
import type { TenantUserRole } from '@/domain/session/session';
import type { Pagination } from '@/domain/shared/recordFilters';
import type { Branch, Place } from '@/services/core/place';
import { type ProductAnswer, type ProductFilters, ProductService } from '@/services/products/product.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { createPaging, splitQuery } from '@/stores/core/paging';
import { NO_TENANT } from '@/stores/core/results';
import { sameData } from '@/utils/values/records';

/**
 * Undefined is possible, so callers can't count on an answer after a change.
 */
type Answer = ProductAnswer | undefined;
type ListFilters = Pagination & ProductFilters;

/** The screens only use `showCreateProductModal`. They load products with `useProducts`, one list each. */
interface ProductState {
  products: Product[];
  /** The number of matching products on all pages. */
  total: number;
  /**
   * Empty until getDeletedProducts has run: deleting a product doesn't add it here.
   */
  deletedProducts: Product[];
  deletedTotal: number;
  selectedProduct: Product | null;
  /** Makes the products tab open its form for a new product. */
  showCreateProductModal: boolean;
  filters: ListFilters;
  /** The ids of the products selected in a list. */
  selectedRows: string[];
  /**
   * True as soon as either of the two lists has been fetched.
   */
  hasFetched: boolean;
  /** The query that `products` belongs to; null once they may be stale. */
  lastFetchParams: (Place & { filters: ListFilters }) | null;
  /**
   * Only kept by setAuthContext. The methods that load or change products take the tenant and
   * branch as arguments and don't read these two fields.
   */
  tenantId: Identifier | null;
  subLocationId: Branch;
  /** Without a role, only viewing is allowed. */
  userRole: TenantUserRole | null;

  setShowCreateProductModal(showCreateProductModal: boolean): void;

  // No screen uses these yet.
  setAuthContext(tenantId: Identifier | null, subLocationId: Branch, userRole: TenantUserRole | null): void;
  canView(): boolean;
  canCreate(): boolean;
  /**
   * Without a product this answers for the role in general. With one, its state counts too: a
   * manager may edit, but not a product that is deleted.
   */
  canEdit(product?: Product): boolean;
  canDelete(product?: Product): boolean;
  canRestore(): boolean;
  canHardDelete(): boolean;
  /** Only loads what isn't there yet, unless forced. Errors are in the state. */
  fetchProducts(
    tenantId: Identifier | null,
    subLocationId?: Branch,
    filters?: ListFilters,
    force?: boolean,
  ): Promise<void>;
  getDeletedProducts(tenantId: Identifier, subLocationId?: Branch, pagination?: Pagination): Promise<void>;
  getProductById(tenantId: Identifier, productId: string, subLocationId?: Branch): Promise<Product>;
  createProduct(tenantId: Identifier, input: ProductInput, subLocationId?: Branch): Promise<Answer>;
  updateProduct(
    tenantId: Identifier,
    productId: string,
    input: ProductInput,
    subLocationId?: Branch,
  ): Promise<Answer>;
  deleteProduct(
    tenantId: Identifier,
    productId: string,
    subLocationId?: Branch,
    mode?: string,
  ): Promise<void>;
  restoreProduct(tenantId: Identifier, productId: string, subLocationId?: Branch): Promise<Answer>;
  permanentlyDeleteProduct(tenantId: Identifier, productId: string, subLocationId?: Branch): Promise<Answer>;
  setSelectedProduct(product: Product | null): void;
  setFilters(filters: ListFilters): void;
  toggleRowSelection(productId: string): void;
  /** Selects the given products, or none if as many are already selected. */
  selectAllRows(productIds: string[]): void;
  clearSelection(): void;
  reset(): void;
}

/** These filters are complete: without a search text there is no search. */
const queryOf = (filters: ListFilters) => ({ ...splitQuery(filters), search: filters.searchTerm ?? '' });

/**
 * Takes the id first and returns a function over the rows, which is the form changeRows expects.
 */
const without = (productId: string) => (products: Product[]) => products.filter(({ id }) => id !== productId);

export const useProductStore = createFeatureStore<ProductState>((set, get, run) => {
  const active = createPaging<Product, ListFilters, Place>({
    // The service takes paging and filters as two arguments, but the paging holds them in one
    // object, so that object is spread into both. The search text travels separately and goes back
    // in as searchTerm.
    load: ({ source, page, limit, search, filters }) =>
      ProductService.getProducts(
        source.tenantId,
        source.subLocationId,
        { ...filters, page, limit },
        { ...filters, searchTerm: search },
      ),
    filters: { sortBy: 'name', sortOrder: 'asc' },
    pageSize: 20,
    isNumbered: true,
  });
  const deleted = createPaging<Product, Pagination, Place>({
    load: ({ source, page, limit, filters }) =>
      ProductService.getDeletedProducts(source.tenantId, source.subLocationId, { ...filters, page, limit }),
    filters: {},
    pageSize: 20,
    isNumbered: true,
  });
  // Both lists write the same hasFetched field, so each has to work it out from the two together.
  // Otherwise an update of one would overwrite what the other had set.
  const hasFetched = () => active.current().hasFetched || deleted.current().hasFetched;

  const isAllowed = (right: Right) => may(get().userRole ?? '', right);
  // Searches the loaded rows of the current list only, and gives undefined for a product on
  // another page.
  const productOf = (productId: string) => get().products.find(({ id }) => id === productId);

  // Throws inside async methods, so callers get a rejected promise, and no request has been sent
  // by then.
  function refuseUnless(isPermitted: boolean, action: string) {
    if (!isPermitted) throw new Error(`You don't have permission to ${action}`);
  }

  /** Makes a change that can't be applied to the list locally, and reloads it. */
  async function changeList(
    tenantId: Identifier,
    subLocationId: Branch | undefined,
    request: () => Promise<Answer>,
  ): Promise<Answer> {
    const answer = await run.change({ request });
    // The empty changes keep the present filters. Force is needed because that query equals
    // lastFetchParams and would be skipped as already loaded.
    await get().fetchProducts(tenantId, subLocationId, {}, true);
    return answer;
  }

  return {
    ...run.own(active, (list) => {
      const { rows, total, search, selectedIds, source, page, isCurrent, isLoading, failure } = list;
      // The paging keeps the search text apart. It is put back as searchTerm so that `filters` has
      // the same shape as what callers pass in.
      const filters = search ? { ...list.query, searchTerm: search } : list.query;
      // lastFetchParams is only filled for a list that is current, fully loaded and without
      // failure. In every other case it is null, which makes the next fetchProducts ask again.
      return {
        products: rows,
        total,
        filters,
        selectedRows: selectedIds,
        hasFetched: hasFetched(),
        lastFetchParams:
          source && isCurrent && !isLoading && !failure ? { ...source, filters: { ...filters, page } } : null,
      };
    }),
    ...run.own(deleted, ({ rows, total }) => ({
      deletedProducts: rows,
      deletedTotal: total,
      hasFetched: hasFetched(),
    })),
    selectedProduct: null,
    showCreateProductModal: false,
    tenantId: null,
    subLocationId: null,
    userRole: null,

    // Only stores the values: no list is loaded or cleared.
    setAuthContext: (tenantId, subLocationId, userRole) => set({ tenantId, subLocationId, userRole }),
    canView: () => true,
    canCreate: () => isAllowed('createProduct'),
    canEdit: (product) => mayChangeProduct(get().userRole ?? '', 'editProduct', product),
    canDelete: (product) => mayChangeProduct(get().userRole ?? '', 'deleteProduct', product),
    canRestore: () => isAllowed('restoreProduct'),
    canHardDelete: () => isAllowed('deleteProductForGood'),

    async fetchProducts(tenantId, subLocationId = null, changes = {}, force = false) {
      if (!tenantId) {
        // A missing tenant is reported in the state instead of thrown, and the rows stay as they
        // are.
        set({ error: NO_TENANT });
        return;
      }
      // Filters that aren't named keep their value: after a load with { page: 2 }, a call with {}
      // is for page 2 again.
      const filters = { ...get().filters, ...changes };
      // An omitted branch has become null by now, so it compares equal to the stored one. Tenant,
      // branch and all filters must match for the load to be skipped.
      if (!force && sameData({ tenantId, subLocationId, filters }, get().lastFetchParams)) return;
      await active.open({ tenantId, subLocationId }, queryOf(filters));
    },

    async getDeletedProducts(tenantId, subLocationId = null, pagination = {}) {
      // Starts at page 1 unless the caller names another. There is no comparison with an earlier
      // query here.
      await deleted.open({ tenantId, subLocationId }, splitQuery({ page: 1, ...pagination }));
    },

    getProductById(tenantId, productId, subLocationId) {
      // Cleared first, so the former product isn't shown while the new one loads or after it
      // fails.
      set({ selectedProduct: null });
      return run.fetch({
        slot: 'product',
        request: () => ProductService.getProductById(tenantId, productId, subLocationId),
        receive: (selectedProduct) => set({ selectedProduct }),
      });
    },

    // The list is reloaded because the new product's place depends on the sorting, the filters and
    // the page, which the service works out.
    async createProduct(tenantId, input, subLocationId) {
      refuseUnless(get().canCreate(), 'create products');
      return changeList(tenantId, subLocationId, () =>
        ProductService.createProduct(tenantId, input, subLocationId),
      );
    },

    async updateProduct(tenantId, productId, input, subLocationId) {
      // The check uses the row as it is loaded here, so the product's own state can count as well
      // as the role.
      refuseUnless(get().canEdit(productOf(productId)), 'edit this product');
      return changeList(tenantId, subLocationId, () =>
        ProductService.updateProduct(tenantId, productId, input, subLocationId),
      );
    },

    async deleteProduct(tenantId, productId, subLocationId, mode = 'soft') {
      refuseUnless(get().canDelete(productOf(productId)), 'delete this product');
      await run.change({
        request: () => ProductService.deleteProduct(tenantId, productId, subLocationId, mode),
        receive: () => {
          // Only the loaded rows are changed, so a page of 20 then shows 19.
          active.changeRows(without(productId));
          // With any other mode than 'soft' the row leaves the deleted list too. After a soft
          // deletion that list isn't touched, and shows the product once it is loaded again.
          if (mode !== 'soft') deleted.changeRows(without(productId));
        },
      });
    },

    async restoreProduct(tenantId, productId, subLocationId) {
      refuseUnless(get().canRestore(), 'restore products');
      return run.change({
        request: () => ProductService.restoreProduct(tenantId, productId, subLocationId),
        receive: () => {
          // The row has to be looked up before it is removed from the deleted list below. If it
          // isn't loaded there, nothing is added and the product appears with the next load.
          const restored = get().deletedProducts.find(({ id }) => id === productId);
          // Appended at the end, whatever the sorting, until the list is loaded again.
          if (restored) active.changeRows((products) => [...products, { ...restored, isDeleted: false }]);
          deleted.changeRows(without(productId));
        },
      });
    },

    async permanentlyDeleteProduct(tenantId, productId, subLocationId) {
      refuseUnless(get().canHardDelete(), 'permanently delete products');
      return run.change({
        request: () => ProductService.permanentlyDeleteProduct(tenantId, productId, subLocationId),
        // The current list needs no change, as this is about products that were deleted before.
        receive: () => deleted.changeRows(without(productId)),
      });
    },

    setShowCreateProductModal: (showCreateProductModal) => set({ showCreateProductModal }),
    setSelectedProduct: (selectedProduct) => set({ selectedProduct }),
    // Merged with the present filters, so a caller can pass just the ones that change.
    setFilters: (filters) => active.remember(queryOf({ ...get().filters, ...filters })),
    toggleRowSelection: active.toggleRow,
    selectAllRows: active.selectAll,
    clearSelection: active.clearSelection,
    reset: run.reset,
  };
});
