import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { type ListPage, readListPage } from '@/services/core/listPage';
import { atPlace } from '@/services/core/path';
import { SALES_API_CONFIG } from './sales.endpoints';

const { SALES } = SALES_API_CONFIG.ENDPOINTS;

export interface SalesFilters {
  page?: number;
  limit?: number;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
  /** Calendar days, "YYYY-MM-DD". */
  startDate?: string;
  endDate?: string;
  searchTerm?: string;
  status?: string;
  paymentType?: string;
  customerFName?: string;
  customerLName?: string;
  facilityId?: string;
}

/** The client of the service's sales. */
export const SalesService = {
  async getSales(
    tenantId: Identifier,
    subLocationId?: Identifier | null,
    filters: SalesFilters = {},
  ): Promise<ListPage<unknown>> {
    const path = atPlace(SALES.GET_MAIN_SALES, SALES.GET_SUB_SALES)(tenantId, subLocationId);
    const query = { page: 1, limit: 10, sortBy: 'timeStamp', sortOrder: 'desc', ...filters };
    return readListPage(await read(path, { query, fallback: 'Failed to fetch sales' }));
  },
};
