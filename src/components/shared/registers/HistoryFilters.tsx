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
  /** Stand above the dates: texts take effect once the typing rests, choices at once. */
  controls?: (text: FilterField<Filters>, choice: FilterField<Filters>) => ReactNode;
  /** While it is closed it still applies what was typed last. */
  isOpen: boolean;
}

const PAUSE = 500;

/** Narrows a history down. A date takes effect when it is whole, and holds nothing else back until then. */
export function HistoryFilters<Filters extends Partial<DateRange>>(props: HistoryFiltersProps<Filters>) {
  const { title, filters, onApply, onReset, controls, isOpen } = props;
  /** What hasn't taken effect yet. */
  const [typed, setTyped] = useState<Partial<Filters>>({});
  const [isResting, setIsResting] = useState(true);
  const shown = { ...filters, ...typed };
  const errors = periodErrors({ startDate: shown.startDate ?? '', endDate: shown.endDate ?? '' }, true);

  const apply = useEffectEvent(() => {
    setIsResting(true);
    const hasWrongDate = Boolean(errors.startDate || errors.endDate);
    const waits = ([name]: [string, unknown]) => hasWrongDate && ['startDate', 'endDate'].includes(name);
    const entries = Object.entries(typed);
    const ready = entries.filter((entry) => !waits(entry));
    if (ready.length === 0) return;
    setTyped(Object.fromEntries(entries.filter(waits)) as Partial<Filters>);
    onApply({ ...filters, ...Object.fromEntries(ready) });
  });
  useEffect(() => {
    if (Object.keys(typed).length === 0) return;
    const timer = setTimeout(() => apply(), PAUSE);
    return () => clearTimeout(timer);
  }, [typed]);

  const text: FilterField<Filters> = (name) => ({
    value: String(shown[name] ?? ''),
    onChange(value) {
      setTyped({ ...typed, [name]: value });
      setIsResting(false);
    },
  });
  const choice: FilterField<Filters> = (name) => ({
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
        <Button kind="link" title="Reset All" onPress={reset} />
      </View>
      {controls?.(text, choice)}
      <Text preset="bodySmall">Date Range</Text>
      <FieldRow fieldWidth={180}>
        <DateField label="From" {...text('startDate')} error={isResting ? errors.startDate : undefined} />
        <DateField label="To" {...text('endDate')} error={isResting ? errors.endDate : undefined} />
      </FieldRow>
      {!isResting && <ChoicesLoading text="Applying filters..." />}
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12, paddingTop: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
});
