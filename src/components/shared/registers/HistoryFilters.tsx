import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { Text } from '@/components/ui/Text';
import { type DateRange, periodErrors } from '@/utils/values/periods';
import { sameData } from '@/utils/values/records';

/** The props for the choice of one filter. Empty means all. */
type FilterChoice<Filters> = (name: keyof Filters) => {
  value: string;
  onChange: (value: string) => void;
};

interface HistoryFiltersProps<Filters> {
  title: string;
  filters: Filters;
  /** The filters after a reset. */
  initial: NoInfer<Filters>;
  onApply: (filters: Filters) => void;
  onReset: () => void;
  /** Shown above the dates. */
  controls?: (choice: FilterChoice<Filters>) => ReactNode;
  /** While closed, it still applies a pending date. */
  isOpen: boolean;
}

const PAUSE = 500;

/** The filters of a history. A date applies once it is complete, and doesn't delay the others. */
export function HistoryFilters<Filters extends Partial<DateRange>>(props: HistoryFiltersProps<Filters>) {
  const { title, filters, initial, onApply, onReset, controls, isOpen } = props;
  /** Dates that aren't applied yet. */
  const [typed, setTyped] = useState<Partial<DateRange>>({});
  const [isResting, setIsResting] = useState(true);
  const shown = { startDate: filters.startDate ?? '', endDate: filters.endDate ?? '', ...typed };
  const errors = periodErrors(shown, true);

  const apply = useEffectEvent(() => {
    setIsResting(true);
    if (errors.startDate || errors.endDate) return;
    setTyped({});
    onApply({ ...filters, ...typed });
  });
  useEffect(() => {
    if (Object.keys(typed).length === 0) return;
    const timer = setTimeout(() => apply(), PAUSE);
    return () => clearTimeout(timer);
  }, [typed]);

  const date = (name: keyof DateRange) => ({
    value: shown[name],
    onChange(value: string) {
      setTyped({ ...typed, [name]: value });
      setIsResting(false);
    },
  });
  const choice: FilterChoice<Filters> = (name) => ({
    value: String(filters[name] ?? ''),
    onChange: (value) => onApply({ ...filters, [name]: value }),
  });

  function reset() {
    setTyped({});
    setIsResting(true);
    onReset();
  }

  if (!isOpen) return null;

  return (
    <Card style={styles.panel}>
      <View style={styles.head}>
        <Text preset="button" role="heading">
          {title}
        </Text>
        <Button
          kind="link"
          title="Reset All"
          // It keeps its place, or the choices below would move when one is pressed.
          disabled={Object.keys(typed).length === 0 && sameData(filters, initial)}
          onPress={reset}
        />
      </View>
      {controls?.(choice)}
      <Text preset="bodySmall">Date Range</Text>
      <FieldRow fieldWidth={180}>
        <DateField label="From" {...date('startDate')} error={isResting ? errors.startDate : undefined} />
        <DateField label="To" {...date('endDate')} error={isResting ? errors.endDate : undefined} />
      </FieldRow>
      {!isResting && <ChoicesLoading text="Applying filters..." />}
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12, paddingTop: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
});
