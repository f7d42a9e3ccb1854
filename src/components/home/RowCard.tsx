import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { useTheme } from '@/hooks/ui/useTheme';

/** A card with a row for each child, separated by lines. */
export function RowCard({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <Card style={styles.card}>
      {Children.map(children, (child, index) => (
        <View style={[styles.row, index > 0 && { borderTopWidth: 1, borderTopColor: colors.border }]}>
          {child}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
});
