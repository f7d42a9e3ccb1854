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
   * Identifies whose rows these are, such as business, branch and view: when it changes, the old rows are
   * removed at once. With null, nothing is loaded yet.
   */
  source: string | null;
}

/** A list that belongs to a component and is lost when it unmounts. */
export function usePagedList<Row extends ListRow, Filters, Summary = unknown>(
  options: PagedListOptions<Row, Filters, Summary>,
) {
  const { source, filters, search, autoFetch } = options;
  const [{ paging, follow }] = useState(() => createFollowingPaging(options));
  useLayoutEffect(() => follow(options));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new source clears the former rows.
  useEffect(() => paging.clear, [paging, source]);

  const list = useSyncExternalStore(paging.subscribe, paging.current, paging.current);
  return useList(list, source, { ownFilters: filters ?? undefined, search, autoFetch });
}

/** A component's functions change with each render: the list always calls the latest ones. */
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
