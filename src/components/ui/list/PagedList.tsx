import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Identifier, sameId } from '@/domain/identifier';
import type { PagedListState } from '@/hooks/data/usePagedList';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { IconButton } from '../IconButton';
import { showToast } from '../overlay/overlays';
import { LoadingView } from '../screen/LoadingView';
import { FailureView } from '../screen/NetworkError';
import type { Action } from '../sheets/ActionBar';
import { Text } from '../Text';
import { ListCard } from './ListCard';
import { ListFooter } from './ListFooter';
import { PageBar } from './PageBar';
import { type Column, TableHeader, TableRow } from './TableRow';
import { useDrawnList } from './useDrawnList';

interface PagedListProps<Row extends { id: Identifier }> {
  /** What `usePagedList` answers; a screen that narrows the loaded rows itself puts its own in their place. */
  list: PagedListState<Row>;
  /** What the rows are, in small letters and the plural. */
  noun: string;
  /** What a row is called. */
  nameOf: (row: Row) => string;
  onOpen: (row: Row) => void;
  /** The table of a wide window. */
  columns: readonly Column<Row>[];
  /** What a card shows on a phone. */
  card: (row: Row) => ReactNode;
  /** What can be done with a row, in both forms. */
  actions?: (row: Row) => readonly Action[];
  /** Stands there when nothing is found. */
  empty: ReactElement;
  /** How much of the list is shown. */
  summary?: string;
  /** The row to bring into sight and to frame. */
  highlighted?: Identifier | null;
  /** Room at the end, for what floats over it. */
  endSpace?: number;
}

// A browser has no gesture that pulls a list down.
const canPull = Platform.OS !== 'web';

/** What a table needs, in points. Beside the side menu or in a sheet, a wide window may not have it left. */
const TABLE_WIDTH = 700;

/** Draws a paged list: as a table in a wide window, as cards in a narrow one, with every state that a load can be in. */
export function PagedList<Row extends { id: Identifier }>(props: PagedListProps<Row>) {
  const { list, noun, summary } = props;
  const { failure, rows } = list;
  const isEmpty = rows.length === 0;
  const isWideWindow = useWideWindow();
  const [hasRoom, setHasRoom] = useState(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure is told once.
  useEffect(() => {
    if (failure && !isEmpty) showToast(failure.message, 'error');
  }, [failure]);

  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent }) => setHasRoom(nativeEvent.layout.width >= TABLE_WIDTH)}
    >
      {(summary || !canPull) && (
        <View style={styles.summary}>
          <Text preset="bodySmall" color="medium" aria-live="polite" style={styles.fill}>
            {summary}
          </Text>
          {!canPull && (
            <IconButton
              icon="refresh"
              label="Refresh"
              size={20}
              color="primary"
              onPress={list.refresh}
              isBusy={list.isRefreshing}
            />
          )}
        </View>
      )}
      {isEmpty && failure ? (
        <FailureView {...failure} onRetry={list.refresh} isLoading={list.isLoading} />
      ) : isEmpty && !list.isCurrent ? (
        <LoadingView text={`Loading ${noun}...`} />
      ) : (
        <Rows {...props} isTable={isWideWindow && hasRoom} />
      )}
      {list.isNumbered && !isEmpty && (
        <PageBar
          page={list.page}
          pageSize={list.pageSize}
          total={list.total}
          noun={noun}
          isBusy={list.isLoading}
          onPage={list.goToPage}
          onPageSize={list.setPageSize}
        />
      )}
    </View>
  );
}

function Rows<Row extends { id: Identifier }>(props: PagedListProps<Row> & { isTable: boolean }) {
  const { isTable, noun, nameOf, onOpen, columns, card, actions, empty, highlighted, endSpace = 0 } = props;
  const list = useDrawnList(props.list);
  const { rows, answered } = list;
  // After a failure only the user asks again, or a list at its end would never stop asking.
  const goesOn = list.hasMore && !list.failure;
  const { bottom } = useSafeAreaInsets();
  const scroller = useRef<FlashListRef<Row>>(null);
  const highlightedIndex = highlighted ? rows.findIndex((row) => sameId(row.id, highlighted)) : -1;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer to another question is read from its top.
  useEffect(() => {
    scroller.current?.scrollToOffset({ offset: 0, animated: false });
  }, [answered]);

  useEffect(() => {
    if (highlightedIndex < 0) return;
    scroller.current?.scrollToIndex({ index: highlightedIndex, viewPosition: 0.5, animated: true });
  }, [highlightedIndex]);

  const renderItem = ({ item }: { item: Row }) => {
    const frame = {
      name: nameOf(item),
      actions: actions?.(item),
      isHighlighted: sameId(item.id, highlighted),
      onPress: () => onOpen(item),
    };
    return isTable ? (
      <TableRow row={item} columns={columns} {...frame} />
    ) : (
      <ListCard {...frame}>{card(item)}</ListCard>
    );
  };

  return (
    <View
      role={isTable ? 'table' : undefined}
      accessibilityLabel={isTable ? noun : undefined}
      style={styles.fill}
    >
      <FlashList
        ref={scroller}
        data={rows}
        keyExtractor={(row) => String(row.id)}
        renderItem={renderItem}
        getItemType={() => (isTable ? 'row' : 'card')}
        maintainVisibleContentPosition={STAY_PUT}
        onEndReached={goesOn ? list.loadMore : undefined}
        onEndReachedThreshold={0.3}
        drawDistance={DRAW_DISTANCE}
        refreshing={list.isRefreshing}
        onRefresh={canPull ? list.refresh : undefined}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        ListHeaderComponent={
          isTable && rows.length > 0 ? (
            <TableHeader columns={columns} hasActions={Boolean(actions)} />
          ) : undefined
        }
        ListHeaderComponentStyle={styles.header}
        ListEmptyComponent={empty}
        ListFooterComponent={
          rows.length > 0 && !list.isNumbered ? (
            <ListFooter
              isLoadingMore={list.isLoadingMore}
              hasMore={list.hasMore}
              onLoadMore={list.loadMore}
              endText={`No more ${noun} to load`}
            />
          ) : undefined
        }
        // Room under an end that moves on would have to be filled with rows all at once.
        contentContainerStyle={{ paddingBottom: bottom + (goesOn ? 0 : endSpace) }}
      />
    </View>
  );
}

// Without it, a list that gets shorter stays at its end.
const STAY_PUT = { disabled: true };

// Browsers would draw a whole page of rows as soon as it comes, and stumble over it.
const DRAW_DISTANCE = Platform.OS === 'web' ? 60 : undefined;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: canPull ? 32 : 44,
    paddingLeft: 16,
    paddingRight: 8,
  },
  // Browsers keep the titles in sight; phones don't know the value.
  header: Platform.OS === 'web' ? ({ position: 'sticky', top: 0, zIndex: 1 } as object) : {},
});
