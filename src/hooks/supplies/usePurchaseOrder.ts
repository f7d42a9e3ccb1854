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

/** This month as each list last had it: on another day it isn't a period that somebody has chosen. */
const lastMonths: Partial<Record<'supplies' | 'returns', DateRange>> = {};

/** For the supplies screen: those of all time, until a period is chosen. */
export function useSupplyList() {
  const list = usePurchaseOrderStore((state) => state.supplyList);
  return useOrderList(list, useOwnMonth('supplies', list.filters));
}

/** For the returns screen: this month's, until another period is chosen. */
export function useReturnList() {
  const list = usePurchaseOrderStore((state) => state.returnList);
  return useOrderList(list, useOwnMonth('returns', list.filters, ALL_TIME));
}

/** This month, as long as a list stands at it, or still at the period that it started with. */
function useOwnMonth(name: keyof typeof lastMonths, shown: Partial<DateRange>, start?: DateRange) {
  const thisMonth = useCurrentPeriod();
  const isOwn = [start, lastMonths[name], thisMonth].some((own) => own && isSameRange(own, shown));
  useEffect(() => {
    lastMonths[name] = thisMonth;
  }, [name, thisMonth]);
  return isOwn ? thisMonth : undefined;
}

/** Opens a list as it was left: with its search, its filters and its page. */
function useOrderList<Row extends OrderRecord>(held: OrderList<Row>, period?: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  const source = useHasBusiness() ? { tenantId, subLocationId } : null;
  const list = useList(held, source, { filters: period, search: { initial: held.search }, keepsPage: true });
  return newestInSight(list);
}

export type OrderListState<Row extends OrderRecord> = ReturnType<typeof useOrderList<Row>>;
