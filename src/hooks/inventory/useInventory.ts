import { useEffect } from 'react';
import type { Identifier } from '@/domain/identifier';
import type { InventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import { type InventoryReportItem, withNewestProduct } from '@/domain/inventory/inventoryReport';
import { periodFigures } from '@/domain/inventory/periodFigures';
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

/**
 * What the movements of the history's period come to: all of them, since a part would tell of a rise where the stock has
 * fallen. None while they are being read.
 */
export function usePeriodFigures(product: InventoryReportItem, history: ProductHistory) {
  const { rows, total, isCurrent, answered, filters, readAll } = history;
  const today = useToday();
  const isWhole = isCurrent && rows.length >= total;
  // Movements are only ever added: with the same number of them, the sums are the same.
  const read = useLoad<InventoryHistoryEntry[]>(
    isCurrent && answered && !isWhole ? `${answered} ${total}` : null,
    async ({ isWanted }) => (await readAll({ isWanted })).data,
    'Failed to fetch product history',
  );
  useFailureToast(read.failure, true);
  const all = isWhole ? rows : read.data;
  return { figures: all && periodFigures(product, all, filters, today), isLoading: read.isLoading };
}

export type ProductHistory = ReturnType<typeof useProductHistory>;
