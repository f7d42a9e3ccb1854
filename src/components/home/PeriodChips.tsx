import { ScrollView, StyleSheet } from 'react-native';
import { PERIODS, type Period } from '@/utils/periods';
import { Chip } from '../ui/Chip';

interface PeriodChipsProps {
  value: Period;
  onChange: (period: Period) => void;
}

/** One row for any window: the chips share its width, and scroll where it is too narrow for them. */
export function PeriodChips({ value, onChange }: PeriodChipsProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      accessibilityLabel="Period"
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {PERIODS.map(({ key, label }) => (
        <Chip key={key} label={label} isShared isChosen={key === value} onPress={() => onChange(key)} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, marginHorizontal: -16 },
  row: { flexDirection: 'row', gap: 6, paddingHorizontal: 16, minWidth: '100%' },
});
