import type { Identifier } from '@/domain/identifier';
import { read } from '@/services/core/client';
import { type ListPage, readListPage } from '@/services/core/listPage';
import { atPlace } from '@/services/core/path';
import { SUPPLY_API_CONFIG } from './purchaseOrder.endpoints';

const { SUPPLIES } = SUPPLY_API_CONFIG.ENDPOINTS;

export interface SupplyFilters {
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
  suppliedBy?: string;
  supplierId?: string;
  facilityId?: string;
}

/** The client of the service's supplies. */
export const PurchaseOrderService = {
  async getSupplies(
    tenantId: Identifier,
    subLocationId?: Identifier | null,
    filters: SupplyFilters = {},
  ): Promise<ListPage<unknown>> {
    const path = atPlace(SUPPLIES.GET_MAIN_SUPPLIES, SUPPLIES.GET_SUB_SUPPLIES)(tenantId, subLocationId);
    const query = { page: 1, limit: 20, sortBy: 'timeStamp', sortOrder: 'desc', ...filters };
    return readListPage(await read(path, { query, fallback: 'Failed to fetch supplies' }));
  },
};
