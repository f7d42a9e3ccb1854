import { useEffect } from 'react';
import type { Liability, LiabilityInput } from '@/domain/liabilities/liability';
import type { LiabilityHistoryFilters } from '@/domain/liabilities/liabilityHistory';
import { useList } from '@/hooks/data/lists/useList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useRefocus } from '@/hooks/data/useRefocus';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { ontoNewest } from '@/services/core/ontoNewest';
import { liabilityService } from '@/services/liabilities/liability.service';
import { useLiabilityStore } from '@/stores/liabilities/useLiabilityStore';
import { getCurrentMonthRange } from '@/utils/values/periods';

/** The liabilities of the signed-in user's main location or branch. It loads nothing by itself. */
export function useLiabilities() {
  const { tenantId, subLocationId } = useSignedIn();
  const store = useLiabilityStore();
  return {
    ...store,
    /** Keeps what has been paid since the liability was opened, and the status that came of it. */
    editLiability: (opened: Liability, input: LiabilityInput) =>
      ontoNewest(input, opened, ({ page, limit }) =>
        liabilityService.getLiabilities(tenantId, subLocationId, page, limit),
      ).then(store.updateLiability),
  };
}

/** The register, for the one screen that lists it. */
export function useLiabilityList() {
  const list = useLiabilityStore((state) => state.liabilityList);
  return usePlaceList(list, { pageSize: 10 });
}

/** What the suppliers are owed, asked for whenever the screen comes into view. */
export function useSupplierDebt() {
  const summary = useLiabilityStore((state) => state.supplierDebtSummary);
  const error = useLiabilityStore((state) => state.supplierDebtError);
  const isLoading = useLiabilityStore((state) => state.loading);
  const reload = useLiabilityStore((state) => state.fetchSupplierDebtSummary);
  useEffect(() => {
    reload();
  }, [reload]);
  useRefocus(reload);
  return {
    summary,
    error,
    /** The debts are being loaded, or couldn't be: one of them may just have been paid. */
    isStale: isLoading || error !== null,
    reload,
  };
}

/** What a history opens with and is reset to. */
export const thisMonthsHistory = (): LiabilityHistoryFilters => ({
  ...getCurrentMonthRange(),
  paymentType: '',
  liability_type: '',
  liabilityId: '',
});

/** The payments and adjustments of one liability, or of all. */
export function useLiabilityHistory(liabilityId?: string) {
  const { tenantId, subLocationId } = useSignedIn();
  const filters = { ...thisMonthsHistory(), ...useCurrentPeriod(getCurrentMonthRange) };
  const list = useLiabilityStore((state) => state.historyList);
  return useList(list, { tenantId, subLocationId, liabilityId }, { filters });
}
