import { Platform, Pressable, StyleSheet, View } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { useTheme } from '@/hooks/ui/useTheme';
import { bareButton } from '@/theme/bareButton';
import { Icon } from '../../Icon';
import { Text } from '../../Text';
import type { Sort, TableLayout } from '../columns';
import { RowEnd } from './Sideways';
import { tableStyles } from './TableRow';
import { TickBox } from './TickBox';
import type { Ticks } from './useTicks';

/** The sticky titles cover this much of the rows. */
export const TITLES_HEIGHT = 44;

interface TableHeaderProps<Row extends { id: Identifier }> {
  rows: readonly Row[];
  table: TableLayout<Row>;
  sort?: Sort;
  ticks?: Ticks<Row['id']>;
}

export function TableHeader<Row extends { id: Identifier }>(props: TableHeaderProps<Row>) {
  const { rows, table, sort, ticks } = props;
  const { colors } = useTheme();
  return (
    <View
      role="row"
      style={[tableStyles.row, styles.header, { backgroundColor: colors.light, borderColor: colors.border }]}
    >
      {ticks?.hasBoxes && (
        <View role="cell">
          <TickBox label="Select all" isTicked={ticks.hasAll(rows)} onPress={() => ticks.toggleAll(rows)} />
        </View>
      )}
      {table.columns.map(({ title, place, align, sortKey }) => (
        <View key={title} role="columnheader" style={[styles.cell, place, align && tableStyles[align]]}>
          {sort && sortKey ? (
            <SortButton title={title} sortKey={sortKey} sort={sort} />
          ) : (
            <Title text={title} />
          )}
        </View>
      ))}
      {table.actionsWidth > 0 && (
        <RowEnd role="columnheader" width={table.actionsWidth} color={colors.light}>
          <View style={styles.actions}>
            <Title text="Actions" />
          </View>
        </RowEnd>
      )}
    </View>
  );
}

function Title({ text, isSorted }: { text: string; isSorted?: boolean }) {
  return (
    <Text preset="caption" color={isSorted ? 'primary' : 'medium'} style={styles.title}>
      {text}
    </Text>
  );
}

const MARKS = {
  asc: { icon: 'arrow-up', said: ', now ascending' },
  desc: { icon: 'arrow-down', said: ', now descending' },
  none: { icon: 'swap-vertical', said: '' },
} as const;

function SortButton({ title, sortKey, sort }: { title: string; sortKey: string; sort: Sort }) {
  const { colors } = useTheme();
  const order = sort.key === sortKey ? sort.order : undefined;
  const { icon, said } = MARKS[order ?? 'none'];
  return (
    <Pressable
      role="button"
      accessibilityLabel={`Sort by ${title}${said}`}
      onPress={() => sort.onChange(sortKey, order === 'asc' ? 'desc' : 'asc', title)}
      style={styles.sort}
    >
      <Title text={title} isSorted={Boolean(order)} />
      <Icon name={icon} size={12} color={order ? colors.primary : colors.medium} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: TITLES_HEIGHT,
    // Sticky headers only exist in browsers.
    ...(Platform.OS === 'web' && ({ position: 'sticky', top: 0, zIndex: 1 } as object)),
  },
  cell: { paddingRight: 16 },
  // Aligned with the first icon, not with its larger touch target.
  actions: { paddingLeft: 12 },
  sort: { flexDirection: 'row', alignItems: 'center', gap: 4, minWidth: 44, minHeight: 44, ...bareButton },
  title: { fontWeight: '500' },
});
