import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';

interface ItemCardProps {
  title: string;
  /** Rows of short facts, such as "Qty: 3". False or empty ones are omitted. */
  facts?: readonly (readonly (string | false)[])[];
  /** Shown in the lower corner. */
  total: string;
  totalColor?: 'primary' | 'success';
}

/** One line of a sale or a debt in its details. */
export function ItemCard({ title, facts = [], total, totalColor = 'primary' }: ItemCardProps) {
  const { colors } = useTheme();
  const { ink } = useAccent(totalColor);
  const rows = facts.map((row) => row.filter(Boolean)).filter((row) => row.length > 0);
  return (
    <View style={[styles.card, { borderColor: colors.border }]}>
      <Text preset="bodySmall" style={styles.strong}>
        {title}
      </Text>
      <View style={styles.body}>
        <View style={styles.rows}>
          {rows.map((row) => (
            <View key={row.join()} style={styles.facts}>
              {row.map((fact) => (
                <Text key={String(fact)} preset="caption" color="medium">
                  {fact}
                </Text>
              ))}
            </View>
          ))}
        </View>
        <Text preset="bodySmall" style={[styles.strong, styles.total, { color: ink }]}>
          {total}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a grid, it is as high as its neighbour, with its total at the foot.
  card: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  body: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 12, rowGap: 4 },
  rows: { flexShrink: 1, gap: 4 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  strong: { fontWeight: '600' },
  total: { flexGrow: 1, flexShrink: 1, textAlign: 'right' },
});
