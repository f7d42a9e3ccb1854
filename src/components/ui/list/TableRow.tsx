import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Action } from '../sheets/ActionBar';
import { Text } from '../Text';
import { RowActions } from './RowActions';

export interface Column<Row> {
  title: string;
  /** In points; a column without it shares the free width. */
  width?: number;
  /** Amounts and counts stand at the right. */
  align?: 'center' | 'right';
  /** Text, or a view for whatever needs more. */
  cell: (row: Row) => ReactNode;
}

export function TableHeader<Row>({
  columns,
  hasActions,
}: {
  columns: readonly Column<Row>[];
  hasActions: boolean;
}) {
  const { colors } = useTheme();
  return (
    <View
      role="row"
      style={[styles.row, styles.header, { backgroundColor: colors.light, borderColor: colors.border }]}
    >
      {columns.map(({ title, width, align }) => (
        <View key={title} role="columnheader" style={[styles.cell, width ? { width } : styles.free]}>
          <Text preset="caption" color="medium" style={[styles.title, align && { textAlign: align }]}>
            {title}
          </Text>
        </View>
      ))}
      {hasActions && (
        <View role="columnheader" style={styles.actions}>
          <Text preset="caption" color="medium" style={styles.title}>
            Actions
          </Text>
        </View>
      )}
    </View>
  );
}

interface TableRowProps<Row> {
  row: Row;
  name: string;
  columns: readonly Column<Row>[];
  actions?: readonly Action[];
  isHighlighted: boolean;
  onPress: () => void;
}

export function TableRow<Row>({ row, name, columns, actions, isHighlighted, onPress }: TableRowProps<Row>) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="row"
      accessibilityLabel={name}
      // One element for assistive technology would hide the buttons in it.
      accessible={false}
      onPress={onPress}
      style={[
        styles.row,
        { backgroundColor: colors.cardBg, borderColor: colors.border },
        isHighlighted && [styles.highlighted, { borderColor: colors.primary }],
      ]}
    >
      {columns.map(({ title, width, align, cell }) => {
        const content = cell(row);
        const place = [styles.cell, width ? { width } : styles.free];
        return typeof content === 'string' ? (
          <Text key={title} role="cell" preset="bodySmall" style={[place, align && { textAlign: align }]}>
            {content}
          </Text>
        ) : (
          <View key={title} role="cell" style={place}>
            {content}
          </View>
        );
      })}
      {actions && (
        <View role="cell" style={styles.actions}>
          <RowActions name={name} actions={actions} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    // Rows of one height spare the list a second layout of each page that comes.
    minHeight: 80,
    paddingLeft: 16,
    paddingRight: 8,
    borderBottomWidth: 1,
  },
  header: { minHeight: 40 },
  highlighted: { borderWidth: 2, borderRadius: 12 },
  // Four lines of text stay within the row's height.
  cell: { paddingVertical: 4, paddingRight: 16 },
  free: { flex: 1 },
  actions: { width: 140, flexDirection: 'row', justifyContent: 'center' },
  title: { fontWeight: '600' },
});
