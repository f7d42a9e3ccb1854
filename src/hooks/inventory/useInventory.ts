import { useEffect } from 'react';
import type { Identifier } from '@/domain/identifier';
import { useList } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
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

/** The movements of one product, for the sheet that shows them: each opening starts at this month. */
export function useProductHistory(productId: Identifier) {
  const { tenantId, subLocationId } = useSignedIn();
  const historyList = useInventoryStore((state) => state.historyList);
  useEffect(() => useInventoryStore.getState().resetHistory, []);
  const list = useList(historyList, productId ? { tenantId, subLocationId, productId } : null, {
    filters: useCurrentPeriod(),
  });
  return {
    ...list,
    isCurrent: list.isCurrent || !productId,
    // After a jump to a later page fewer rows are loaded than there are, yet none follows the last page.
    hasMore: list.hasMore && list.page < list.totalPages,
  };
}

export type ProductHistory = ReturnType<typeof useProductHistory>;
