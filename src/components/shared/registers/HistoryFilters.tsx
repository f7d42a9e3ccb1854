import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { FieldRow } from '@/components/ui/fields/FormSection';
import { Text } from '@/components/ui/Text';
import { type DateRange, periodErrors } from '@/utils/values/periods';

/** What a control of the panel needs to show and change one filter. Empty means all. */
type FilterField<Filters> = (name: keyof Filters) => {
  value: string;
  onChange: (value: string) => void;
};

interface HistoryFiltersProps<Filters> {
  title: string;
  filters: Filters;
  onApply: (filters: Filters) => void;
  onReset: () => void;
  /** Stand above the dates. */
  controls?: (field: FilterField<Filters>) => ReactNode;
}

const PAUSE = 500;

/** Narrows a history down, once the typing rests. A date takes effect when it is whole. */
export function HistoryFilters<Filters extends Partial<DateRange>>(props: HistoryFiltersProps<Filters>) {
  const { title, filters, onApply, onReset, controls } = props;
  const [changed, setChanged] = useState<Filters | null>(null);
  const [isResting, setIsResting] = useState(true);
  const shown = changed ?? filters;
  const errors = periodErrors({ startDate: shown.startDate ?? '', endDate: shown.endDate ?? '' }, true);

  const apply = useEffectEvent(() => {
    setIsResting(true);
    if (errors.startDate || errors.endDate) return;
    setChanged(null);
    onApply(shown);
  });
  useEffect(() => {
    if (!changed) return;
    const timer = setTimeout(() => apply(), PAUSE);
    return () => clearTimeout(timer);
  }, [changed]);

  const field: FilterField<Filters> = (name) => ({
    value: String(shown[name] ?? ''),
    onChange(value) {
      setChanged({ ...shown, [name]: value });
      setIsResting(false);
    },
  });

  function reset() {
    setChanged(null);
    setIsResting(true);
    onReset();
  }

  return (
    <Card style={styles.panel}>
      <View style={styles.head}>
        <Text preset="button" role="heading">
          {title}
        </Text>
        <Button kind="link" title="Reset All" onPress={reset} />
      </View>
      {controls?.(field)}
      <Text preset="bodySmall">Date Range</Text>
      <FieldRow fieldWidth={180}>
        <DateField label="From" {...field('startDate')} error={isResting ? errors.startDate : undefined} />
        <DateField label="To" {...field('endDate')} error={isResting ? errors.endDate : undefined} />
      </FieldRow>
      {!isResting && <ChoicesLoading text="Applying filters..." />}
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12, paddingTop: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
});
