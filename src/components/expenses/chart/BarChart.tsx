import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useCurrency } from '@/hooks/session/useCurrency';
import { percentText } from '@/utils/values/numbers';
import { barHeight, type ChartItem, highestOf } from './chartGeometry';

/** A column for each type, scrolling horizontally. */
export function BarChart({ items }: { items: readonly ChartItem[] }) {
  const { formatCurrency } = useCurrency();
  const highest = highestOf(items);
  return (
    <ScrollView horizontal tabIndex={0} contentContainerStyle={styles.row}>
      {items.map(({ name, value, share, color }) => (
        <View key={name} accessible style={styles.column}>
          <View style={styles.room}>
            <View style={[styles.bar, { height: barHeight(value, highest), backgroundColor: color }]} />
          </View>
          <Text style={styles.small}>{formatCurrency(value)}</Text>
          <Text color="medium" numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <Text color="primary" style={styles.small}>
            {percentText(share)}
          </Text>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'center', gap: 8, paddingVertical: 8 },
  // Long amounts make their column wider.
  column: { alignItems: 'center', minWidth: 70, gap: 4 },
  room: { height: 160, justifyContent: 'flex-end' },
  bar: { width: 50, borderRadius: 8 },
  small: { fontSize: 10 },
  name: { width: 65, minHeight: 28, fontSize: 11, lineHeight: 14, textAlign: 'center' },
});
