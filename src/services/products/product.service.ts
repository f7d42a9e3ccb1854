import type { Identifier } from '@/domain/identifier';
import {
  type FacilityStock,
  OPTIONAL_FIELDS,
  type PriceHistoryEntry,
  type Product,
  type ProductInput,
  readFacilityStock,
  readPriceHistoryEntry,
  readProduct,
} from '@/domain/products/product';
import { withCurrentStock } from '@/domain/products/productForm';
import type { Pagination } from '@/domain/shared/recordFilters';
import { change, nullIfMissing, read } from '@/services/core/client';
import { toFormData } from '@/services/core/formData';
import { type ListPage, readPage } from '@/services/core/listPage';
import { forChange } from '@/services/core/lookFirst';
import { needed, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { readRecord } from '@/utils/values/records';
import { PRODUCT_API_CONFIG } from './product.endpoints';

const { PRODUCTS } = PRODUCT_API_CONFIG.ENDPOINTS;

const PRODUCT = { as: ['product'], readRow: readProduct, optional: OPTIONAL_FIELDS };

export interface ProductFilters {
  category?: string;
  minPrice?: number;
  maxPrice?: number;
  searchTerm?: string;
  lowStockOnly?: boolean;
  unitType?: Product['unitType'];
}

/** The response to an accepted change. */
export interface ProductAnswer {
  /** The id of a new product. */
  id?: Identifier;
  message?: string;
}

export const ProductService = {
  async getProducts(
    tenantId: Identifier,
    subLocationId?: Branch,
    pagination: Pagination = {},
    filters: ProductFilters = {},
  ): Promise<ListPage<Product>> {
    const path = atPlace(PRODUCTS.GET_MAIN_PRODUCTS, PRODUCTS.GET_SUB_PRODUCTS)(tenantId, subLocationId);
    const { category, minPrice, maxPrice, searchTerm, lowStockOnly, unitType } = filters;
    const query = {
      ...pageQuery(pagination),
      category,
      minPrice,
      maxPrice,
      searchTerm,
      lowStockOnly: lowStockOnly || undefined,
      unitType,
    };
    return readPage(path, { query, fallback: 'Failed to fetch products' }, readProduct);
  },

  async getDeletedProducts(
    tenantId: Identifier,
    subLocationId?: Branch,
    pagination: Pagination = {},
  ): Promise<ListPage<Product>> {
    const path = atPlace(PRODUCTS.GET_MAIN_DELETED_PRODUCTS, PRODUCTS.GET_SUB_DELETED_PRODUCTS);
    const fallback = 'Failed to fetch deleted products';
    return readPage(path(tenantId, subLocationId), { query: pageQuery(pagination), fallback }, readProduct);
  },

  async getProductById(
    tenantId: Identifier,
    productId: Identifier,
    subLocationId?: Branch,
    withDisplay = false,
  ): Promise<Product> {
    const path = withDisplay
      ? atPlace(PRODUCTS.GET_MAIN_PRODUCT_WITH_DISPLAY, PRODUCTS.GET_SUB_PRODUCT_WITH_DISPLAY)
      : atPlace(PRODUCTS.GET_MAIN_PRODUCT_BY_ID, PRODUCTS.GET_SUB_PRODUCT_BY_ID);
    return readOne(path(tenantId, subLocationId, productId), {
      ...PRODUCT,
      id: productId,
      fallback: 'Failed to fetch product',
    }).then(needed('Product not found'));
  },

  createProduct(tenantId: Identifier, input: ProductInput, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.CREATE_MAIN_PRODUCT, PRODUCTS.CREATE_SUB_PRODUCT);
    return change<ProductAnswer>('POST', path(tenantId, subLocationId), {
      body: toFormData(input),
      fallback: 'Failed to create product',
    });
  },

  /** @param newest the current product, if the caller has just loaded it */
  async updateProduct(
    tenantId: Identifier,
    productId: Identifier,
    input: ProductInput,
    subLocationId?: Branch,
    newest?: Product,
  ) {
    const path = atPlace(PRODUCTS.UPDATE_MAIN_PRODUCT, PRODUCTS.UPDATE_SUB_PRODUCT);
    const current =
      newest ?? (await forChange(() => ProductService.getProductById(tenantId, productId, subLocationId)));
    return change<ProductAnswer>('PUT', path(tenantId, subLocationId, productId), {
      body: toFormData(withCurrentStock(input, current)),
      fallback: 'Failed to update product',
    });
  },

  deleteProduct(tenantId: Identifier, productId: Identifier, subLocationId?: Branch, deleteMode = 'soft') {
    const path = atPlace(PRODUCTS.DELETE_MAIN_PRODUCT, PRODUCTS.DELETE_SUB_PRODUCT);
    return change<ProductAnswer>('DELETE', path(tenantId, subLocationId, productId), {
      body: { deleteMode },
      fallback: 'Failed to delete product',
    });
  },

  restoreProduct(tenantId: Identifier, productId: Identifier, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.RESTORE_MAIN_PRODUCT, PRODUCTS.RESTORE_SUB_PRODUCT);
    const fallback = 'Failed to restore product';
    return change<ProductAnswer>('POST', path(tenantId, subLocationId, productId), { fallback });
  },

  permanentlyDeleteProduct(tenantId: Identifier, productId: Identifier, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.PERMANENT_DELETE_MAIN_PRODUCT, PRODUCTS.PERMANENT_DELETE_SUB_PRODUCT);
    const fallback = 'Failed to permanently delete product';
    return change<ProductAnswer>('DELETE', path(tenantId, subLocationId, productId), { fallback });
  },

  /** The product's stock in each facility; null if the response lacks it. */
  async getProductFacilityDetails(
    tenantId: Identifier,
    productId: Identifier,
    subLocationId?: Branch,
  ): Promise<FacilityStock[] | null> {
    const path = atPlace(
      PRODUCTS.GET_MAIN_PRODUCT_FACILITY_DETAILS,
      PRODUCTS.GET_SUB_PRODUCT_FACILITY_DETAILS,
    );
    const fallback = 'Failed to fetch facility details';
    const answer = readRecord(await read(path(tenantId, subLocationId, productId), { fallback }));
    const { facilities } = readRecord(answer.data);
    return answer.success === true && Array.isArray(facilities) ? facilities.map(readFacilityStock) : null;
  },

  async getPriceHistory(
    tenantId: Identifier,
    productId: Identifier,
    subLocationId?: Branch,
  ): Promise<PriceHistoryEntry[]> {
    const path = atPlace(PRODUCTS.GET_MAIN_PRICE_HISTORY, PRODUCTS.GET_SUB_PRICE_HISTORY);
    const fallback = 'Failed to fetch price history';
    return (await readPage(path(tenantId, subLocationId, productId), { fallback }, readPriceHistoryEntry))
      .data;
  },

  /** Null if no product has the barcode. */
  async getProductByBarcode(
    tenantId: Identifier,
    barcode: string,
    subLocationId?: Branch,
  ): Promise<Product | null> {
    const path = atPlace(PRODUCTS.GET_MAIN_PRODUCT_BY_BARCODE, PRODUCTS.GET_SUB_PRODUCT_BY_BARCODE);
    const asked = { ...PRODUCT, fallback: 'Failed to get product by barcode' };
    return readOne(path(tenantId, subLocationId, barcode), asked).catch(nullIfMissing);
  },

  // The app doesn't use the responses below, so they are returned unparsed.

  getProductFacilityBreakdown(tenantId: Identifier, productId: Identifier, subLocationId?: Branch) {
    const path = atPlace(
      PRODUCTS.GET_MAIN_PRODUCT_FACILITY_BREAKDOWN,
      PRODUCTS.GET_SUB_PRODUCT_FACILITY_BREAKDOWN,
    );
    const fallback = 'Failed to fetch facility breakdown';
    return read<unknown>(path(tenantId, subLocationId, productId), { fallback });
  },

  getProductsByCategory(tenantId: Identifier, category: string, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.GET_MAIN_PRODUCTS_BY_CATEGORY, PRODUCTS.GET_SUB_PRODUCTS_BY_CATEGORY);
    const fallback = 'Failed to fetch products by category';
    return read<unknown>(path(tenantId, subLocationId, category), { fallback });
  },

  getLowStockProducts(tenantId: Identifier, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.GET_MAIN_LOW_STOCK, PRODUCTS.GET_SUB_LOW_STOCK);
    return read<unknown>(path(tenantId, subLocationId), { fallback: 'Failed to fetch low stock products' });
  },

  notifyLowStock(tenantId: Identifier, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.NOTIFY_MAIN_LOW_STOCK, PRODUCTS.NOTIFY_SUB_LOW_STOCK);
    return change('POST', path(tenantId, subLocationId), { fallback: 'Failed to send notifications' });
  },

  scanBarcode(tenantId: Identifier, barcode: string, subLocationId?: Branch) {
    const path = atPlace(PRODUCTS.SCAN_MAIN_BARCODE, PRODUCTS.SCAN_SUB_BARCODE);
    const fallback = 'Failed to scan barcode';
    return change('POST', path(tenantId, subLocationId), { body: { barcode }, fallback });
  },
};

function pageQuery({ page, limit, sortBy, sortOrder }: Pagination) {
  return { page: page || undefined, limit: limit || undefined, sortBy, sortOrder };
}
