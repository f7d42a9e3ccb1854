import { useLayoutEffect } from 'react';
import { ROWS_AT_ONCE } from '@/services/core/listPage';
import type { ListRow } from '@/stores/core/listState';
import type { PagedListState } from './useList';

/**
 * For sums above an endless list: if one more request can load all of its rows, it follows the first page.
 *
 * @returns whether they are on their way, so that the sums aren't known yet
 */
export function useMissingRows<Row extends ListRow>(list: PagedListState<Row>): boolean {
  const { hasMore, total, failure, isLoading, loadMost } = list;
  const areComing = hasMore && total <= ROWS_AT_ONCE && !failure;
  const areDue = areComing && !isLoading;
  useLayoutEffect(() => {
    if (areDue) loadMost();
  }, [areDue, loadMost]);
  return areComing;
}
