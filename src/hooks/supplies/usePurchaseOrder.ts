import { useEffect } from 'react';
import type { OrderRecord } from '@/domain/supplies/supply';
import { newestInSight } from '@/hooks/data/lists/newestInSight';
import { useList } from '@/hooks/data/lists/useList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { useAuthStore } from '@/stores/session/useAuthStore';
import type { OrderList } from '@/stores/supplies/orderList';
import { usePurchaseOrderStore } from '@/stores/supplies/usePurchaseOrderStore';
import { type DateRange, isSameRange } from '@/utils/values/periods';

const useHasBusiness = () => useAuthStore(({ user, tenant }) => Boolean(user && tenant));
const loadNothing = async () => {};

/** The supplies and returns at the caller's place. Nothing is loaded until the business is known. */
export function usePurchaseOrder() {
  const store = usePurchaseOrderStore();
  return useHasBusiness() ? store : { ...store, fetchSupplies: loadNothing, fetchReturns: loadNothing };
}

/** For the supplies screen: all dates by default. */
export function useSupplyList() {
  return useOrderList(usePurchaseOrderStore((state) => state.supplyList));
}

/** The returns' last default period: the next day, it must not count as the user's choice. */
let lastMonth: DateRange | undefined;

/** For the returns screen: this month by default. */
export function useReturnList() {
  const list = usePurchaseOrderStore((state) => state.returnList);
  const thisMonth = useCurrentPeriod();
  // Unlike a new list, one that shows all dates has empty ones.
  const isNew = list.filters.startDate === undefined;
  const isOwn = isNew || [lastMonth, thisMonth].some((own) => own && isSameRange(own, list.filters));
  useEffect(() => {
    lastMonth = thisMonth;
  }, [thisMonth]);
  return useOrderList(list, isOwn ? thisMonth : undefined);
}

/** Reopens a list with its last search, filters and page. */
function useOrderList<Row extends OrderRecord>(held: OrderList<Row>, period?: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  const source = useHasBusiness() ? { tenantId, subLocationId } : null;
  const list = useList(held, source, { filters: period, search: { initial: held.search }, keepsPage: true });
  return newestInSight(list);
}

export type OrderListState<Row extends OrderRecord> = ReturnType<typeof useOrderList<Row>>;
