import { useState } from 'react';
import type { Dealing, DealingKind } from '@/domain/suppliers/dealings';
import type { SupplierSummary } from '@/domain/suppliers/supplierSummary';
import { useList } from '@/hooks/data/lists/useList';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useFailureToast } from '@/hooks/data/useFailureToast';
import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useCreditNoteStore } from '@/stores/suppliers/useCreditNoteStore';
import type { DateRange } from '@/utils/values/periods';

/** All data in a supplier's details, loaded in parallel. The range only applies to supplies and returns. */
export function useSupplierDetail(supplierId: string, range: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  const supplies = useDealings('supplies', supplierId, range);
  const returns = useDealings('returns', supplierId, range);
  /** The number of records is known after the first page, but their total amount requires all pages. */
  const [counts, setCounts] = useState<Partial<Record<DealingKind, number>>>({});
  const onCount = (kind: DealingKind, count: number) => setCounts((held) => ({ ...held, [kind]: count }));
  const summary = useLoad<SupplierSummary>(`${tenantId} ${subLocationId} ${supplierId}`, ({ isWanted }) =>
    supplierService.getSupplierSummary(tenantId, supplierId, subLocationId, { isWanted, onCount }),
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
    /** Never throws: each of the four has its own error. */
    loadSupplierDetail: () =>
      Promise.all([summary.reload(), supplies.refresh(), returns.refresh(), creditNotes.refresh()]),
  };
}

export type SupplierDetail = ReturnType<typeof useSupplierDetail>;

function useDealings(kind: DealingKind, supplierId: string, range: DateRange) {
  const { tenantId, subLocationId } = useSignedIn();
  return usePagedList<Dealing, object>({
    // The range is part of the source, so that a report never has the rows of another period.
    source: JSON.stringify([tenantId, subLocationId, supplierId, range]),
    filters: {},
    async load({ page, limit }) {
      const ask =
        kind === 'supplies' ? supplierService.getSupplierSupplies : supplierService.getSupplierReturns;
      const answer = await ask(tenantId, subLocationId, supplierId, page, limit, range);
      return { data: 'supplies' in answer ? answer.supplies : answer.returns, total: answer.total };
    },
  });
}
