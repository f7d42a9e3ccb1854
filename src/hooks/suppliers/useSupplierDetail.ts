import { useState } from 'react';
import { DEALING_NAMES, type Dealing, type DealingKind } from '@/domain/suppliers/dealings';
import type { SupplierSummary } from '@/domain/suppliers/supplierSummary';
import { useList } from '@/hooks/data/lists/useList';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useCreditNoteStore } from '@/stores/suppliers/useCreditNoteStore';
import type { DateRange } from '@/utils/values/periods';

/** All that the details show of one supplier, loaded side by side. Only supplies and returns follow the range. */
export function useSupplierDetail(supplierId: string, range: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  const supplies = useDealings('supplies', supplierId, range);
  const returns = useDealings('returns', supplierId, range);
  /** A supplier's first page tells how many there are; for what they come to, all pages are needed. */
  const [counts, setCounts] = useState<Partial<Record<DealingKind, number>>>({});
  const onCount = (kind: DealingKind, count: number) => setCounts((held) => ({ ...held, [kind]: count }));
  const summary = useLoad<SupplierSummary>(
    `${tenantId} ${subLocationId} ${supplierId}`,
    ({ isWanted }) =>
      supplierService.getSupplierSummary(tenantId, supplierId, subLocationId, { isWanted, onCount }),
    'Failed to load supplier summary',
  );
  useFailureToast(summary.failure, summary.data !== undefined);
  const availableList = useCreditNoteStore((state) => state.availableList);
  const creditNotes = useList(availableList, { tenantId, subLocationId, supplierId }, { pageSize: 50 });

  return {
    supplies,
    returns,
    summary,
    counts,
    creditNotes,
    /** Never fails: each of the four keeps its own failure. */
    loadSupplierDetail: () =>
      Promise.all([summary.reload(), supplies.refresh(), returns.refresh(), creditNotes.refresh()]),
  };
}

export type SupplierDetail = ReturnType<typeof useSupplierDetail>;

function useDealings(kind: DealingKind, supplierId: string, range: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  return usePagedList<Dealing, object>({
    // With the range in it, a report never has one period's rows under another's dates.
    source: JSON.stringify([tenantId, subLocationId, supplierId, range]),
    filters: {},
    fallback: `Failed to load ${DEALING_NAMES[kind].one} history`,
    async load({ page, limit }) {
      const ask =
        kind === 'supplies' ? supplierService.getSupplierSupplies : supplierService.getSupplierReturns;
      const answer = await ask(tenantId, subLocationId, supplierId, page, limit, range);
      return { data: 'supplies' in answer ? answer.supplies : answer.returns, total: answer.total };
    },
  });
}
