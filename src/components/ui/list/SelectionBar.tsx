import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Identifier } from '@/domain/identifier';
import { useTheme } from '@/hooks/ui/useTheme';
import { Button } from '../Button';
import { Text } from '../Text';
import type { Ticks } from './rows/useTicks';

interface SelectionBarProps<Row extends { id: Identifier }> {
  ticks: Ticks<Row['id']>;
  rows: readonly Row[];
}

/** The buttons after a long press. Shown below the list, so that no row moves under the finger. */
export function SelectionBar<Row extends { id: Identifier }>({ ticks, rows }: SelectionBarProps<Row>) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // Rows of other pages stay selected, but aren't printed.
  const count = rows.filter(({ id }) => ticks.has(id)).length;
  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: colors.cardBg, borderTopColor: colors.border, paddingBottom: bottom + 4 },
      ]}
    >
      <Text preset="bodySmall" aria-live="polite" style={styles.count}>{`${count} selected`}</Text>
      <Button
        kind="link"
        title={ticks.hasAll(rows) ? 'Deselect All' : 'Select All'}
        onPress={() => ticks.toggleAll(rows)}
      />
      <Button kind="link" title="Cancel" onPress={ticks.clear} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingTop: 4,
    paddingLeft: 16,
    paddingRight: 8,
    borderTopWidth: 1,
  },
  count: { flexGrow: 1, fontWeight: '600' },
});
