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

/** A typed date takes effect once it is a whole day, or empty. */
export function TransferFilterPanel({ filters, onFilter }: TransferFilterProps) {
  const [typed, setTyped] = useState<DateRange>(filters);
  const errors = periodErrors(typed, true);

  const dateField = (end: keyof DateRange) => ({
    value: typed[end],
    error: errors[end],
    onChange(text: string) {
      const next = { ...typed, [end]: text };
      setTyped(next);
      if (Object.values(periodErrors(next, true)).some(Boolean)) return;
      onFilter({ ...filters, startDate: next.startDate.trim(), endDate: next.endDate.trim() });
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
