import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { type DateRange, periodErrors } from '@/utils/values/periods';

export interface ChosenFilters extends DateRange {
  /** Empty for all. */
  status: string;
}

export interface TransferFilterProps {
  filters: ChosenFilters;
  onFilter: (filters: ChosenFilters) => void;
}

const STATUSES = [
  { value: '', label: 'All' },
  { value: 'pending', label: 'Pending' },
  { value: 'completed', label: 'Completed' },
  { value: 'cancelled', label: 'Cancelled' },
];

/** Typed dates apply once they are complete or empty. */
export function TransferFilterPanel({ filters, onFilter }: TransferFilterProps) {
  /** Null once it is applied, so that the default period can follow the date. */
  const [typed, setTyped] = useState<DateRange | null>(null);
  const shown = typed ?? filters;
  const errors = periodErrors(shown, true);

  const dateField = (end: keyof DateRange) => ({
    value: shown[end],
    error: errors[end],
    onChange(text: string) {
      const next = { startDate: shown.startDate, endDate: shown.endDate, [end]: text };
      const isWhole = !Object.values(periodErrors(next, true)).some(Boolean);
      setTyped(isWhole ? null : next);
      if (isWhole) onFilter({ ...filters, startDate: next.startDate.trim(), endDate: next.endDate.trim() });
    },
  });

  return (
    <Card style={styles.panel}>
      <ChoiceChips
        label="Status"
        options={STATUSES}
        value={filters.status}
        onChange={(status) => onFilter({ ...filters, status })}
      />
      <FieldRow fieldWidth={160}>
        <DateField label="From" {...dateField('startDate')} />
        <DateField label="To" returnKeyType="done" {...dateField('endDate')} />
      </FieldRow>
    </Card>
  );
}

const styles = StyleSheet.create({ panel: { gap: 16 } });
