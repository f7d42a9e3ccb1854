import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { Text } from '@/components/ui/Text';

interface FiguresCardProps extends Pick<ComponentProps<typeof DetailsRows>, 'rows'> {
  title?: string;
  /** A smaller line below the title. */
  note?: string;
  /** Shown opposite the title. */
  badge?: ReactNode;
  /** Shown below the rows. */
  children?: ReactNode;
}

/** A few figures in a form or above a history: a record's current state, or its state after the change. */
export function FiguresCard({ title, note, badge, rows, children }: FiguresCardProps) {
  return (
    <Card style={styles.card}>
      {title && (
        <View style={styles.head}>
          <Text preset="button" role="heading" style={styles.title}>
            {title}
          </Text>
          {badge}
        </View>
      )}
      {note && (
        <Text preset="bodySmall" color="medium">
          {note}
        </Text>
      )}
      <DetailsRows isCompact rows={rows} />
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});
