import { useEffect } from 'react';
import type { Identifier } from '@/domain/identifier';
import { type InventoryReportItem, withNewestProduct } from '@/domain/inventory/inventoryReport';
import { unitsSold } from '@/domain/inventory/periodFigures';
import { useList } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useLoad } from '@/hooks/data/useLoad';
import { readProductAnew } from '@/hooks/products/useProducts';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { useToday } from '@/hooks/ui/useToday';
import { type ReportFilters, useInventoryStore } from '@/stores/inventory/useInventoryStore';

/** The stock report of the signed-in user's main location or branch, for the screen that lists it. */
export function useInventory({ autoFetch = true } = {}) {
  const { tenantId, subLocationId } = useSignedIn();
  const store = useInventoryStore();
  const { setContext } = store;
  const thisMonth = useCurrentPeriod();
  useEffect(() => setContext(tenantId, subLocationId), [setContext, tenantId, subLocationId]);

  const list = usePlaceList(store.inventoryList, {
    autoFetch,
    filters: store.hasOwnPeriod ? undefined : thisMonth,
    search: { initial: store.filters.productName },
  });

  return {
    ...store,
    list,
    /** Loads once, also for the filters that are in force already. */
    setFilters(filters: Partial<ReportFilters>) {
      store.setFilters(filters);
      return list.open({ search: filters.productName });
    },
    resetFilters() {
      store.resetFilters();
      return list.open({ search: '' });
    },
    setPagination: (page: number) => store.setPagination({ page }),
    loadMore: store.loadMoreInventory,
    loadHistoryForProduct(productId: Identifier) {
      store.resetHistory();
      store.setSelectedInventory({ productId });
      return store.fetchInventoryHistory(productId);
    },
  };
}

/**
 * One product of the report and its movements, for the sheet that shows them: each opening starts at this month. Stock
 * and prices come from the product itself, since the report may be older than the latest movement.
 */
export function useProductHistory(row: InventoryReportItem) {
  const { productId } = row;
  const { tenantId, subLocationId } = useSignedIn();
  const historyList = useInventoryStore((state) => state.historyList);
  useEffect(() => useInventoryStore.getState().resetHistory, []);
  const list = useList(historyList, productId ? { tenantId, subLocationId, productId } : null, {
    filters: useCurrentPeriod(),
  });
  async function readProduct() {
    const product = await readProductAnew(productId);
    // Else the report behind the sheet would go on with the old stock.
    useInventoryStore
      .getState()
      .inventoryList.changeRows((rows) =>
        rows.map((one) => (one.id === productId ? withNewestProduct(one, product) : one)),
      );
    return withNewestProduct(row, product);
  }
  const newest = useLoad(
    productId ? JSON.stringify([tenantId, subLocationId, productId]) : null,
    readProduct,
    'Failed to fetch product',
  );
  useFailureToast(newest.failure, true);
  return {
    ...list,
    /** None while it is on its way. When it can't be had, the report's row stands in. */
    product: newest.data ?? (newest.isLoading ? null : row),
    refresh() {
      newest.reload();
      list.refresh();
    },
    isCurrent: list.isCurrent || !productId,
    // After a jump to a later page fewer rows are loaded than there are, yet none follows the last page.
    hasMore: list.hasMore && list.page < list.totalPages,
  };
}

/** What customers took and kept in the history's period, over all its pages; none while they are being read. */
export function useUnitsSold(
  { isCurrent, answered, total, filters, readAll }: ProductHistory,
  isWanted: boolean,
) {
  const today = useToday();
  // Movements are only ever added: with the same number of them, the sum is the same.
  return useLoad(
    isWanted && isCurrent && answered ? `${answered} ${total}` : null,
    async () => unitsSold((await readAll()).data, filters, today),
    'Failed to fetch product history',
  );
}

export type ProductHistory = ReturnType<typeof useProductHistory>;
