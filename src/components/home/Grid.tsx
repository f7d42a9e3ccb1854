import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/** How many tiles the home screen lays side by side. */
export function useColumns(): number {
  const { width } = useWindowDimensions();
  if (width >= 1024) return 4;
  return width >= 768 ? 3 : 2;
}

/** Lays its children out in rows of equal columns; the last row may stay short. */
export function Grid({ children }: { children: ReactNode }) {
  const columns = useColumns();
  const cells = Children.toArray(children);
  const rowCount = Math.ceil(cells.length / columns);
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
  rows: { gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  cell: { flex: 1 },
});
