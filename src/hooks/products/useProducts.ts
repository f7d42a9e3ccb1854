import { type Product, type ProductInput, readProduct } from '@/domain/products/product';
import { matchesSearch } from '@/domain/products/productSearch';
import { may, type Right } from '@/domain/session/rights';
import type { Pagination } from '@/domain/shared/recordFilters';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import type { SearchOptions } from '@/hooks/data/lists/useSearchText';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { type KnownProduct, readDeletedProducts, readProductAnew } from '@/services/products/newestProduct';
import { type ProductFilters, ProductService } from '@/services/products/product.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

interface Options {
  /** Loads the products automatically. Not needed on screens that only create or edit them. */
  autoFetch?: boolean;
  filters?: ProductFilters;
  pageSize?: number;
  isNumbered?: boolean;
  search?: SearchOptions;
}

/**
 * The products at the signed-in user's place, by name, and the operations that change them. These throw if
 * they fail; otherwise they also update the affected lists.
 */
export function useProducts({ autoFetch = true, filters = {}, ...paging }: Options = {}) {
  const { tenantId, subLocationId, role } = useSignedIn();
  const place = `${tenantId} ${subLocationId}`;

  const products = usePagedList<Product, ProductFilters & Pagination>({
    ...paging,
    source: place,
    autoFetch,
    load: ({ page, limit, search, filters }) =>
      ProductService.getProducts(
        tenantId,
        subLocationId,
        { page, limit, sortBy: filters.sortBy ?? 'name', sortOrder: filters.sortOrder ?? 'asc' },
        { ...filters, searchTerm: search },
      ),
    filters,
  });
  const deletedProducts = usePagedList<Product, null>({
    source: place,
    autoFetch: false,
    // The service can't search deleted products, so all are loaded and searched on the phone.
    async load() {
      const data = await readDeletedProducts({ tenantId, subLocationId });
      return { data, total: data.length };
    },
    onPhone: (rows, { search }) => rows.filter((product) => matchesSearch(product, search)),
    filters: null,
    search: { pause: 0 },
  });

  function requireRight(right: Right, refusal: string) {
    if (!may(role, right)) throw new Error(refusal);
  }

  const fetchDeleted = () => deletedProducts.open();

  function forgetDeleted(productId: string) {
    deletedProducts.changeRows((rows) => rows.filter(({ id }) => id !== productId));
    deletedProducts.refresh();
  }

  /** Loads the requested page, or by default reloads the list. Never throws. */
  function refetch(query?: ProductFilters & Pagination) {
    if (!query) return products.open();
    const { page, limit, searchTerm = '', ...filters } = query;
    return products.open({ page: page || 1, limit, search: searchTerm, filters });
  }

  return {
    products,
    refetch,
    /** Updates a product's row with its newest version. */
    showNewest: (newest: Product) =>
      products.changeRows((rows) => rows.map((row) => (row.id === newest.id ? newest : row))),
    /** Empty until `fetchDeleted` is called or a product is deleted. */
    deletedProducts,
    fetchDeleted,

    async createProduct(input: ProductInput) {
      await ProductService.createProduct(tenantId, input, subLocationId);
      products.refresh();
    },
    /** @param newest the current product, if the caller has just loaded it */
    async updateProduct(productId: string, input: ProductInput, newest?: Product) {
      await ProductService.updateProduct(tenantId, productId, input, subLocationId, newest);
      products.changeRows((rows) => rows.map((row) => (row.id === productId ? withInput(row, input) : row)));
      products.refresh();
    },
    /** The product can be restored. */
    async softDelete(productId: string) {
      requireRight('deleteProduct', "You don't have permission to delete this product");
      await ProductService.deleteProduct(tenantId, productId, subLocationId);
      products.changeRows((rows) => rows.filter(({ id }) => id !== productId));
      products.refresh();
      fetchDeleted();
    },
    async restore(productId: string) {
      requireRight('restoreProduct', "You don't have permission to restore this product");
      await ProductService.restoreProduct(tenantId, productId, subLocationId);
      forgetDeleted(productId);
      products.refresh();
    },
    /** Permanently removes a deleted product. */
    async hardDelete(productId: string) {
      requireRight('deleteProductForGood', 'Only administrators can permanently delete products');
      await ProductService.permanentlyDeleteProduct(tenantId, productId, subLocationId);
      forgetDeleted(productId);
    },
  };
}

/** Loads a product without changing any list; null if the service doesn't know it. */
export const readNewestProduct = atOwnPlace((tenantId, subLocationId, known: KnownProduct) =>
  readProductAnew(known, { tenantId, subLocationId }),
);

/** An edited product, as shown in the list until it is reloaded. */
function withInput(product: Product, input: ProductInput): Product {
  const expirationDate = input.expirationDate?.toISOString();
  return readProduct({ ...product, ...input, expirationDate, productImage: product.productImage });
}
