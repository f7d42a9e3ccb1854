import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import type { ListRow } from '@/stores/core/listState';
import { createPaging, type PagingOptions } from '@/stores/core/paging';
import { type ListOptions, useList } from './useList';

export type { PageAnswer, PageRequest } from '@/stores/core/listState';
export type { PagedListState } from './useList';

interface PagedListOptions<Row, Filters, Summary>
  extends PagingOptions<Row, Filters, string, Summary>,
    Omit<ListOptions<Filters>, 'filters' | 'ownFilters'> {
  /**
   * Names whose rows these are, such as business, branch and view, as text: when it changes, the old rows go at once.
   * Null asks nothing yet.
   */
  source: string | null;
}

/** A list that a component keeps for itself, and that goes with it. */
export function usePagedList<Row extends ListRow, Filters, Summary = unknown>(
  options: PagedListOptions<Row, Filters, Summary>,
) {
  const { source, filters, isNumbered, search, autoFetch } = options;
  const [{ paging, follow }] = useState(() => createFollowingPaging(options));
  useLayoutEffect(() => follow(options));
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing is asked or awaited for a source that has gone.
  useEffect(() => paging.clear, [paging, source]);

  const list = useSyncExternalStore(paging.subscribe, paging.current, paging.current);
  return useList(list, source, { ownFilters: filters ?? undefined, isNumbered, search, autoFetch });
}

/** A component's functions are new with each drawing: the list calls the latest. */
function createFollowingPaging<Row extends ListRow, Filters, Summary>(
  first: PagingOptions<Row, Filters, string, Summary>,
) {
  let latest = first;
  return {
    paging: createPaging<Row, Filters, string, Summary>({
      ...first,
      load: (request) => latest.load(request),
      onPhone: first.onPhone && ((rows, narrowing) => latest.onPhone?.(rows, narrowing) ?? rows),
    }),
    follow(options: typeof first) {
      latest = options;
    },
  };
}
