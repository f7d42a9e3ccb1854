import { useEffect } from 'react';
import type { Identifier } from '@/domain/identifier';
import type { InventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import { type InventoryReportItem, withNewestProduct } from '@/domain/inventory/inventoryReport';
import { periodFigures } from '@/domain/inventory/periodFigures';
import { useList } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useLoad } from '@/hooks/data/useLoad';
import { readNewestProduct } from '@/hooks/products/useProducts';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { useToday } from '@/hooks/ui/useToday';
import { type ReportFilters, useInventoryStore } from '@/stores/inventory/useInventoryStore';

/** The stock report at the signed-in user's place, for the screen that lists it. */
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
    /** Loads once, even if the filters haven't changed. */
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
 * One product of the report and its movements, for its sheet, which always opens with this month. Stock and
 * prices come from the product itself, since the report may be older than the last movement.
 */
export function useProductHistory(row: InventoryReportItem) {
  const { productId } = row;
  const { tenantId, subLocationId } = useSignedIn();
  const historyList = useInventoryStore((state) => state.historyList);
  useEffect(() => useInventoryStore.getState().resetHistory, []);
  const list = useList(historyList, productId ? { tenantId, subLocationId, productId } : null, {
    filters: useCurrentPeriod(),
  });
  async function loadProduct() {
    const product = await readNewestProduct({ id: productId, name: row.productName });
    if (!product) return row;
    // Otherwise the report behind the sheet would keep the old stock.
    useInventoryStore
      .getState()
      .inventoryList.changeRows((rows) =>
        rows.map((one) => (one.id === productId ? withNewestProduct(one, product) : one)),
      );
    return withNewestProduct(row, product);
  }
  const newest = useLoad(
    productId ? JSON.stringify([tenantId, subLocationId, productId]) : null,
    loadProduct,
  );
  useFailureToast(newest.failure, true);
  return {
    ...list,
    /** Null while it is loading. If that fails, the report's row is used. */
    product: newest.data ?? (newest.isLoading ? null : row),
    refresh() {
      newest.reload();
      list.refresh();
    },
    isCurrent: list.isCurrent || !productId,
  };
}

/**
 * The totals of the period's movements. All of them are needed, since a part could show a rise where the
 * stock has fallen. Undefined while loading.
 */
export function usePeriodFigures(product: InventoryReportItem, history: ProductHistory) {
  const { rows, total, isCurrent, answered, filters, readAll } = history;
  const today = useToday();
  const isWhole = isCurrent && rows.length >= total;
  // Movements are only ever added: if their number is the same, so are the totals.
  const read = useLoad<InventoryHistoryEntry[]>(
    isCurrent && answered && !isWhole ? `${answered} ${total}` : null,
    async ({ isWanted }) => (await readAll({ isWanted })).data,
  );
  useFailureToast(read.failure, true);
  const all = isWhole ? rows : read.data;
  return {
    figures: all && periodFigures(product, all, filters, today),
    isLoading: read.isLoading,
    refresh() {
      history.refresh();
      // Figures that are there only change with the list.
      if (read.failure) read.reload();
    },
  };
}

export type ProductHistory = ReturnType<typeof useProductHistory>;
