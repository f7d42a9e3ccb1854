import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { type ListPage, readListPage } from '@/services/core/listPage';
import { atPlace } from '@/services/core/path';
import { CUSTOMER_API_CONFIG } from './customer.endpoints';

const { CUSTOMERS } = CUSTOMER_API_CONFIG.ENDPOINTS;

export interface CustomerFilters {
  search?: string;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
  page?: number;
  limit?: number;
}

/** The client of the service's customer registry. */
export const CustomerService = {
  async getCustomers(
    tenantId: Identifier,
    subLocationId?: Identifier | null,
    { search, sortBy, sortOrder, page, limit }: CustomerFilters = {},
  ): Promise<ListPage<unknown>> {
    const path = atPlace(CUSTOMERS.GET_ALL, CUSTOMERS.GET_ALL_SUB)(tenantId, subLocationId);
    const query = { search, sortBy, sortOrder, page, limit };
    return readListPage(await read(path, { query, fallback: 'Failed to fetch customers' }));
  },
};
