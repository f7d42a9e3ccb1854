import { useState } from 'react';
import type { AggregatedCreditor } from '@/domain/creditors/creditRecord';
import { type PaidDebts, withoutPending, withPaid } from '@/domain/creditors/debtPayment';
import { type PageRequest, usePagedList } from '@/hooks/data/lists/usePagedList';
import { usePlaceList } from '@/hooks/data/lists/usePlaceList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { CreditorService } from '@/services/creditors/creditor.service';
import type { CreditChoices } from '@/stores/creditors/useCreditorStore';
import { shownPeriod } from '@/utils/values/periods';
import { useCreditors } from './useCreditors';

export type CreditView = 'regular' | 'aggregated';

export type CreditLists = ReturnType<typeof useCreditLists>;

const search = { pause: 400 };

/** The debts as a plain list and grouped by customer. When the view changes, its filters are passed on. */
export function useCreditLists() {
  const { tenantId, subLocationId } = useSignedIn();
  const [view, setView] = useState<CreditView>('regular');
  const filters: CreditChoices = {
    ...useCurrentPeriod(),
    status: '',
    sortBy: 'timeStamp',
    sortOrder: 'desc',
  };

  const { creditorList } = useCreditors();
  const records = usePlaceList(creditorList, { filters, pageSize: 10, search });
  async function loadGroups({
    page,
    limit,
    search: searchTerm,
    filters: choices,
  }: PageRequest<CreditChoices>) {
    const query = { searchTerm, page, limit, ...choices };
    const answer = await CreditorService.getAggregatedCreditors(tenantId, subLocationId, query);
    return { data: answer.records.map(withoutPending), total: answer.pagination.total };
  }
  const groups = usePagedList<AggregatedCreditor, CreditChoices>({
    source: [tenantId, subLocationId].join(),
    load: loadGroups,
    filters,
    isNumbered: true,
    autoFetch: false,
    search,
  });

  const shown = view === 'regular' ? records : groups;
  function switchTo(next: CreditView) {
    if (next === view) return;
    setView(next);
    shown.clearSelection();
    const question = { filters: shown.filters, limit: shown.pageSize, search: shown.searchText };
    (next === 'regular' ? records : groups).open(question);
  }

  /** Updates the rows at once, so that they no longer offer the payment, even if the reload fails. */
  function showPaid(paid: PaidDebts) {
    records.changeRows((rows) => rows.map((row) => ({ ...row, ...paid.get(row.key) })));
    groups.changeRows((rows) => rows.map((row) => withPaid(row, paid)));
    shown.refresh();
  }

  const { startDate, endDate } = shown.filters;
  /** Empty if all dates are listed. */
  const period = startDate || endDate ? shownPeriod(shown.filters) : '';
  return { view, switchTo, records, groups, shown, showPaid, period };
}
