import type { Identifier } from '@/domain/identifier';
import { NEWEST_FIRST } from '@/domain/shared/recordFilters';
import type { OrderRecord } from '@/domain/supplies/supply';
import type { Branch, Place } from '@/services/core/place';
import type { SupplyFilters } from '@/services/supplies/purchaseOrder.requests';
import type { SupplyPage } from '@/services/supplies/purchaseOrder.service';
import { createPaging, type List } from '@/stores/core/paging';

/** A list's filters, without its search text. */
export type OrderFilters = Omit<SupplyFilters, 'page' | 'limit' | 'searchTerm'>;

export type OrderList<Row extends OrderRecord> = List<Row, OrderFilters, Place>;

/** The list of supplies or returns: newest first, twenty per page. */
export function createOrderList<Row extends OrderRecord>(
  getPage: (tenantId: Identifier, branch: Branch, filters: SupplyFilters) => Promise<SupplyPage<Row>>,
) {
  return createPaging<Row, OrderFilters, Place>({
    load: ({ source, page, limit, search, filters }) =>
      getPage(source.tenantId, source.subLocationId, { ...filters, page, limit, searchTerm: search }),
    filters: NEWEST_FIRST,
    pageSize: 20,
    isNumbered: true,
  });
}

export function filtersOf<Row extends OrderRecord>({ query, search }: OrderList<Row>): SupplyFilters {
  return search ? { ...query, searchTerm: search } : query;
}
