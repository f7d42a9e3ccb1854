import { PeriodDialog } from '@/components/ui/sheets/PeriodDialog';
import { getDefaultDateRange } from '@/domain/accounts/accountFigures';
import { type DateRange, isSameRange } from '@/utils/values/periods';
import type { History } from './useHistories';

/** The dialog for the period of the current history. */
export function HistoryFilter({ history, onClose }: { history: History; onClose: () => void }) {
  const { tab, range, setRange, list } = history;
  const handleApplyFilter = (next: DateRange) => (isSameRange(next, range) ? list.refresh() : setRange(next));
  return (
    <PeriodDialog
      value={range}
      mayBeOpen
      presets={[]}
      texts={{
        title: `Filter ${tab.toUpperCase()} Transactions`,
        from: 'Start Date (YYYY-MM-DD)',
        to: 'End Date (YYYY-MM-DD)',
        cancel: '',
        reset: 'Clear',
      }}
      onApply={handleApplyFilter}
      resetTo={getDefaultDateRange()}
      onClose={onClose}
    />
  );
}
