import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyList } from '@/components/ui/list/EmptyList';
import type { PagedListProps } from '@/components/ui/list/listProps';
import { endsAndNeighbours } from '@/components/ui/list/pages/pageNumbers';
import type { RowAction } from '@/components/ui/list/RowActions';
import { Text } from '@/components/ui/Text';
import type { AggregatedCreditor, CreditRecord } from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import type { PagedListState } from '@/hooks/data/lists/useList';
import { exceeds } from '@/utils/values/money';

type Debt = CreditRecord | AggregatedCreditor;

/** The props that both lists get from the screen. */
export interface CreditTableProps<Row extends Debt> {
  list: PagedListState<Row>;
  head: ReactNode;
  summary: string;
  /** The period of the list; empty for all dates. */
  period: string;
  onView: (row: Row) => void;
  onPay: (row: Row) => void;
}

/** The props that both lists share: actions, selection and pages. */
export function creditListProps<Row extends Debt>(
  { list, summary, period, onView, onPay }: CreditTableProps<Row>,
  owedOf: (row: Row) => number,
  filterNote = '',
) {
  function actions(row: Row): RowAction[] {
    const view: RowAction = { icon: 'eye-outline', label: 'View', onPress: () => onView(row) };
    const pay: RowAction = {
      icon: 'cash-outline',
      label: 'Pay',
      color: 'success',
      disabled: list.isStale,
      onPress: () => onPay(row),
    };
    return exceeds(owedOf(row), 0) ? [view, pay] : [view];
  }
  return {
    list,
    noun: 'creditors',
    nameOf: customerNameOf,
    summary,
    onOpen: onView,
    actions,
    mostActions: 2,
    hasActionLabels: true,
    selection: list,
    empty: (
      <EmptyList
        icon="search-outline"
        title={list.searchText ? `No creditors found matching "${list.searchText}"` : 'No creditors found'}
        text={period && `Only debts of ${period} are listed; older ones may still be open.`}
      />
    ),
    pageBar: {
      sizes: [5, 10, 20, 50, 100],
      sizesLabel: 'Records per page',
      rangeText: ({ first, last, total }) => `Showing ${first}-${last} of ${total} records${filterNote}`,
      pageText: () => '',
      numbers: endsAndNeighbours,
      hasEnds: true,
      needsPages: true,
    },
  } satisfies Partial<PagedListProps<Row>>;
}

/** Older debts aren't listed, but may be open. */
export function PeriodNote({ period, more = '' }: { period: string; more?: string }) {
  return period === '' ? null : (
    <Text preset="caption" color="medium">
      {`Only debts of ${period} are listed. ${more}`.trim()}
    </Text>
  );
}

interface CreditCardProps {
  debt: Debt;
  note: string;
  badge: ReactNode;
  /** Its lines. */
  children: ReactNode;
}

export function CreditCard({ debt, note, badge, children }: CreditCardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.names}>
          <Text preset="button">{customerNameOf(debt)}</Text>
          <Text preset="caption" color="medium">
            {note}
          </Text>
        </View>
        {badge}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  // If there is little room beside the badge, it moves below the name.
  head: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 4, marginBottom: 4 },
  names: { flexGrow: 1, flexBasis: 140, maxWidth: '100%' },
});
