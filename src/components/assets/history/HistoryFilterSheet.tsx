import { useState } from 'react';
import { choicesOf } from '@/components/shared/registers/choices';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { OpenerField } from '@/components/ui/fields/OpenerField';
import { FilterSheet } from '@/components/ui/sheets/FilterSheet';
import { PeriodDialog } from '@/components/ui/sheets/PeriodDialog';
import type { AssetHistoryFilters } from '@/domain/assets/assetHistory';
import type { ToastType } from '@/stores/ui/overlays';
import { formatDate } from '@/utils/values/dates';
import { getCurrentMonthRange, sinceLastMonth } from '@/utils/values/periods';
import { sameData } from '@/utils/values/records';

export const TYPE_FILTERS: readonly string[] = [
  'increase',
  'decrease',
  'contribution',
  'appreciation',
  'depreciation',
];

const PRESETS = [
  { label: 'This Month', range: () => getCurrentMonthRange() },
  { label: 'Last 30 Days', range: () => sinceLastMonth() },
];

interface HistoryFilterSheetProps {
  filters: AssetHistoryFilters;
  /** The filters after a reset. */
  initial: AssetHistoryFilters;
  onFilter: (filters: AssetHistoryFilters, notice: string, type: ToastType) => unknown;
  onClose: () => void;
}

/** The filters for one asset's history on phones, where the sheet has no room for a panel. */
export function HistoryFilterSheet({ filters, initial, onFilter, onClose }: HistoryFilterSheetProps) {
  const [adjustment_type, setType] = useState(filters.adjustment_type ?? '');
  const [isDating, setIsDating] = useState(false);
  const { startDate, endDate } = filters;

  function apply(changes: AssetHistoryFilters, notice: string, type: ToastType) {
    onFilter({ ...filters, adjustment_type, ...changes }, notice, type);
    onClose();
  }

  if (isDating) {
    return (
      <PeriodDialog
        value={filters}
        presets={PRESETS}
        mayBeOpen
        onApply={(range) => apply(range, 'Date filters applied', 'success')}
        resetTo={getCurrentMonthRange()}
        onReset={(range) => apply(range, 'Date filters reset to current month', 'info')}
        onClose={onClose}
      />
    );
  }
  return (
    <FilterSheet
      title="Filter History"
      clearText="Reset All"
      onClear={() => apply(initial, 'Filters reset', 'info')}
      isAnySet={!sameData({ ...filters, adjustment_type }, initial)}
      onApply={() => apply({}, 'Filters applied', 'success')}
      onClose={onClose}
    >
      <ChoiceChips
        label="Adjustment Type"
        options={[{ value: '', label: 'All Types' }, ...choicesOf(TYPE_FILTERS)]}
        value={adjustment_type}
        onChange={setType}
      />
      <OpenerField
        label="Date Range"
        text={startDate && endDate ? `📅 ${formatDate(startDate)} - ${formatDate(endDate)}` : '📅 All dates'}
        isOpen={isDating}
        onOpen={() => setIsDating(true)}
      />
    </FilterSheet>
  );
}
