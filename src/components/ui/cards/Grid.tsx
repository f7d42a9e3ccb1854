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
  const cells = Children.toArray(children);
  const rowCount = Math.ceil(cells.length / columns);
  if (rowCount === 0) return null;
  return (
    <View style={styles.rows}>
      {Array.from({ length: rowCount }, (_, row) => (
        <View key={row} style={styles.row}>
          {Array.from({ length: columns }, (_, column) => (
            <View key={column} style={styles.cell}>
              {cells[row * columns + column]}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { width: '100%', gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  cell: { flex: 1 },
});
