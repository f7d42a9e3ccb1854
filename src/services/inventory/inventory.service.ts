import type { Identifier } from '@/domain/identifier';
import { readInventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import { readInventoryReportItem } from '@/domain/inventory/inventoryReport';
import type { Pagination } from '@/domain/shared/recordFilters';
import { keepRows, readPage } from '@/services/core/listPage';
import { atPlace, type Query } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { readDay } from '@/utils/values/dates';
import type { DateRange } from '@/utils/values/periods';
import { isRecord } from '@/utils/values/records';
import { INVENTORY_API_CONFIG } from './inventory.endpoints';

const { INVENTORY } = INVENTORY_API_CONFIG.ENDPOINTS;

/** Other keys are sent unchanged, except those for sorting, which belong to the pagination. */
export type ReportQuery = Query & Partial<DateRange> & { productName?: string; lowStock?: boolean };

/** Read-only. */
export const InventoryService = {
  async getInventory(
    tenantId: Identifier,
    subLocationId?: Branch,
    pagination: Pagination = {},
    filters: ReportQuery = {},
  ) {
    const path = atPlace(INVENTORY.GET_MAIN_INVENTORY, INVENTORY.GET_SUB_INVENTORY)(tenantId, subLocationId);
    const page = await readReport(path, queryOf(pagination, filters), 'Failed to fetch inventory');
    const items = { ...page, data: page.data.map(readInventoryReportItem) };
    // If a product has two rows, the first one counts.
    return keepRows(items, (row, _, rows) => rows.find(({ id }) => id === row.id) === row);
  },

  async getProductHistory(
    tenantId: Identifier,
    productId: Identifier,
    subLocationId?: Branch,
    period: Partial<DateRange> = {},
    pagination: Pagination = {},
  ) {
    const path = atPlace(INVENTORY.GET_MAIN_INVENTORY_BY_PRODUCT, INVENTORY.GET_SUB_INVENTORY_BY_PRODUCT);
    const page = await readReport(
      path(tenantId, subLocationId, productId),
      queryOf(pagination, period),
      'Failed to fetch product history',
    );
    return { ...page, data: page.data.map(readInventoryHistoryEntry) };
  },
};

async function readReport(path: string, query: Query, fallback: string) {
  const page = await readPage(path, { query, fallback, cache: 'no-store' }, (row) => row);
  const { data, ...pagination } = keepRows(page, isRecord);
  return { ...pagination, data, pagination };
}

function queryOf({ page, limit, sortBy, sortOrder }: Pagination, filters: ReportQuery): Query {
  const { startDate, endDate, sortBy: _by, sortOrder: _order, ...others } = filters;
  return { page, limit, sortBy, sortOrder, startDate: dayOf(startDate), endDate: dayOf(endDate), ...others };
}

/** Omitting an invalid date would silently widen the period. */
function dayOf(date = ''): string {
  const day = readDay(date);
  if (date && !day) throw new Error('Enter a valid date as YYYY-MM-DD');
  return day;
}
