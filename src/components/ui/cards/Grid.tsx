import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFittingColumns } from '@/hooks/ui/useFittingColumns';
import { useWideWindow } from '@/hooks/ui/useWideWindow';

interface GridProps {
  columns: number;
  /** For wide windows, if different. */
  wideColumns?: number;
  children: ReactNode;
}

/** Arranges cards in rows of equal columns, with fewer columns for large fonts. */
export function Grid({ columns: narrowColumns, wideColumns, children }: GridProps) {
  const columns = useFittingColumns(useWideWindow() ? (wideColumns ?? narrowColumns) : narrowColumns);
  // They grow to their full share: if they began with it, a rounding error could push the last one out of its row.
  const share = { flexBasis: `${99 / columns}%`, maxWidth: `${100 / columns}%` } as const;
  // They keep the children's keys, so that a card stays the same when another comes before it.
  const cells = Children.map(children, (child) => child && <View style={[styles.cell, share]}>{child}</View>);
  if (!cells?.length) return null;
  return (
    <View style={styles.grid}>
      <View style={styles.cells}>{cells}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { width: '100%' },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, marginHorizontal: -6 },
  cell: { flexGrow: 1, paddingHorizontal: 6 },
});
