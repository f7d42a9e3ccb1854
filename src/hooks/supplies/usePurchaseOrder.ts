import { useEffect } from 'react';
import type { OrderRecord } from '@/domain/supplies/supply';
import { newestInSight } from '@/hooks/data/lists/newestInSight';
import { useList } from '@/hooks/data/lists/useList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { useAuthStore } from '@/stores/session/useAuthStore';
import type { OrderList } from '@/stores/supplies/orderList';
import { usePurchaseOrderStore } from '@/stores/supplies/usePurchaseOrderStore';
import { ALL_TIME, type DateRange, isSameRange } from '@/utils/values/periods';

const useHasBusiness = () => useAuthStore(({ user, tenant }) => Boolean(user && tenant));
const loadNothing = async () => {};

/** The supplies and returns of whichever place the caller names. No list loads until the business is known. */
export function usePurchaseOrder() {
  const store = usePurchaseOrderStore();
  return useHasBusiness() ? store : { ...store, fetchSupplies: loadNothing, fetchReturns: loadNothing };
}

/** For the supplies screen. */
export function useSupplyList() {
  return useOrderList(usePurchaseOrderStore((state) => state.supplyList));
}

/** The period that the returns last had by themselves: on another day it isn't one that somebody has chosen. */
let lastOwnPeriod = ALL_TIME;

/** For the returns screen: this month's, until another period is chosen. */
export function useReturnList() {
  const list = usePurchaseOrderStore((state) => state.returnList);
  const thisMonth = useCurrentPeriod();
  const isChosen = ![ALL_TIME, lastOwnPeriod, thisMonth].some((own) => isSameRange(own, list.filters));
  useEffect(() => {
    lastOwnPeriod = thisMonth;
  }, [thisMonth]);
  return useOrderList(list, isChosen ? undefined : thisMonth);
}

/** Opens a list as it was left: with its search, its filters and its page. */
function useOrderList<Row extends OrderRecord>(held: OrderList<Row>, period?: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  const source = useHasBusiness() ? { tenantId, subLocationId } : null;
  const list = useList(held, source, { filters: period, search: { initial: held.search }, keepsPage: true });
  return newestInSight(list);
}

export type OrderListState<Row extends OrderRecord> = ReturnType<typeof useOrderList<Row>>;
