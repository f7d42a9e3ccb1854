import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useTheme } from '@/hooks/useTheme';
import { PERIODS, type Period } from '@/utils/periods';
import { Text } from '../ui/Text';

interface PeriodChipsProps {
  value: Period;
  onChange: (period: Period) => void;
}

/** One row for any window: the chips share its width, and scroll where it is too narrow for them. */
export function PeriodChips({ value, onChange }: PeriodChipsProps) {
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      accessibilityLabel="Period"
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {PERIODS.map(({ key, label }) => {
        const isChosen = key === value;
        return (
          <Pressable
            key={key}
            role="radio"
            accessibilityLabel={label}
            aria-checked={isChosen}
            onPress={() => onChange(key)}
            style={({ pressed }) => [
              styles.chip,
              {
                backgroundColor: isChosen ? colors.primary : colors.cardBg,
                borderColor: isChosen ? colors.primary : colors.border,
              },
              pressed && styles.pressed,
            ]}
          >
            <Text color={isChosen ? 'primaryContrast' : 'text'} style={styles.label}>
              {label}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, marginHorizontal: -16 },
  row: { flexDirection: 'row', gap: 6, paddingHorizontal: 16, minWidth: '100%' },
  chip: {
    flexGrow: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1,
    paddingHorizontal: 5,
  },
  label: { fontSize: 13, fontWeight: '600', textTransform: 'capitalize' },
  pressed: { opacity: 0.8 },
});
