import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { readListPage } from '@/services/core/listPage';
import type { Query } from '@/services/core/path';
import { SUPPLIER_API_CONFIG } from './supplier.endpoints';

export interface SupplierFilters {
  searchTerm?: string;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
}

interface SupplierList {
  suppliers: unknown[];
  /** How many suppliers match, over all pages. */
  total: number;
}

async function readSuppliers(path: string, query: Query, fallback: string): Promise<SupplierList> {
  const { data, total } = readListPage(await read(path, { query, fallback }));
  return { suppliers: data, total };
}

/** The client of the service's suppliers. */
export const supplierService = {
  getMainSuppliers: (tenantId: Identifier, page = 1, limit = 10, filters: SupplierFilters = {}) =>
    readSuppliers(
      SUPPLIER_API_CONFIG.MAIN.GET_ALL(tenantId),
      { page, limit, ...filters },
      'Failed to fetch suppliers',
    ),

  getSubSuppliers: (
    tenantId: Identifier,
    subLocationId: Identifier,
    page = 1,
    limit = 10,
    filters: SupplierFilters = {},
  ) =>
    readSuppliers(
      SUPPLIER_API_CONFIG.SUB.GET_ALL(tenantId, subLocationId),
      { page, limit, ...filters },
      'Failed to fetch sub-location suppliers',
    ),
};
