import type { Identifier } from '@/domain/identifier';
import { type Product, readProduct } from '@/domain/product';
import { readNumber } from '@/utils/numbers';
import { readRecord } from '@/utils/records';
import { read } from './client';
import { atPlace } from './path';
import { PRODUCT_API_CONFIG } from './product.endpoints';

const { PRODUCTS } = PRODUCT_API_CONFIG.ENDPOINTS;

/** Null, empty or absent at the main location. */
type Branch = Identifier | null;

export interface Pagination {
  page?: number;
  limit?: number;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
}

export interface ProductFilters extends Pagination {
  category?: string;
  minPrice?: number;
  maxPrice?: number;
  searchTerm?: string;
  lowStockOnly?: boolean;
  unitType?: Product['unitType'];
}

export interface ProductPage {
  data: Product[];
  /** How many products match, over all pages. */
  total: number;
  page: number;
  limit: number;
}

function readPage(answer: unknown): ProductPage {
  const { data, total, page, limit } = readRecord(answer);
  return {
    data: Array.isArray(data) ? data.map(readProduct) : [],
    total: readNumber(total),
    page: readNumber(page),
    limit: readNumber(limit),
  };
}

/** The client of the service's product catalogue. */
export const ProductService = {
  async getProducts(
    tenantId: Identifier,
    subLocationId?: Branch,
    { page, limit, sortBy, sortOrder }: Pagination = {},
    { category, minPrice, maxPrice, searchTerm, lowStockOnly, unitType }: ProductFilters = {},
  ): Promise<ProductPage> {
    const path = atPlace(PRODUCTS.GET_MAIN_PRODUCTS, PRODUCTS.GET_SUB_PRODUCTS)(tenantId, subLocationId);
    const query = {
      page: page || undefined,
      limit: limit || undefined,
      sortBy,
      sortOrder,
      category,
      minPrice,
      maxPrice,
      searchTerm,
      lowStockOnly: lowStockOnly || undefined,
      unitType,
    };
    return readPage(await read(path, { query, fallback: 'Failed to fetch products' }));
  },
};
