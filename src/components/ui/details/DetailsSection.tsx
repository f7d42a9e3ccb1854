import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { Card } from '../cards/Card';
import { Text } from '../Text';
import { DetailsRows } from './DetailsRows';

interface DetailsSectionProps extends Partial<Pick<ComponentProps<typeof DetailsRows>, 'rows' | 'isColumn'>> {
  title: string;
  /** Shown beside the title. */
  note?: string;
  badge?: ReactNode;
  /** Uses the full width in wide windows, where other sections are in pairs. */
  isWhole?: boolean;
  /** Content that doesn't fit into rows. */
  children?: ReactNode;
}

/** Arranges a record's head and sections. Already included in `DetailsSheet`. */
export function DetailsLayout({ children }: { children: ReactNode }) {
  return <View style={styles.layout}>{children}</View>;
}

/** A card in the details, with a label and a value per row. */
export function DetailsSection(props: DetailsSectionProps) {
  const { title, note, badge, rows = [], isColumn, isWhole, children } = props;
  const isWide = useWideWindow();
  return (
    <Card style={[styles.section, isWide && !isWhole ? styles.half : styles.whole]}>
      <View style={styles.head}>
        <Text preset="button" role="heading" style={styles.title}>
          {title}
        </Text>
        {note && (
          <Text preset="caption" color="medium">
            {note}
          </Text>
        )}
        {badge && <View>{badge}</View>}
      </View>
      <DetailsRows rows={rows} isColumn={isColumn} />
      {children ? <View style={styles.rest}>{children}</View> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  layout: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  section: { flexGrow: 1, paddingTop: 0, paddingBottom: 4 },
  half: { width: '45%' },
  whole: { width: '100%' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  title: { flex: 1 },
  rest: { gap: 12, paddingBottom: 12 },
});
