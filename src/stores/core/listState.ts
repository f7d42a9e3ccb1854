import { type Identifier, keyOf } from '@/domain/identifier';
import type { PageRows } from '@/services/core/listPage';
import type { LoadFailure } from '@/utils/failures/loadFailure';

export interface ListRow {
  id: Identifier;
}

/** A list's search and filters. The sort order is a filter, too. */
interface Narrowing<Filters> {
  search: string;
  filters: Filters;
}

export interface PageRequest<Filters, Source = unknown> extends Narrowing<Filters> {
  /** Whose rows are requested. */
  source: Source;
  /** Starts at 1. */
  page: number;
  limit: number;
}

export interface PageAnswer<Row, Summary = unknown> extends PageRows<Row> {
  /** The service's figures for the whole list. */
  summary?: Summary;
  /** What couldn't be loaded with the rows, as a text for the screen and for documents. */
  lacks?: string;
}

export interface ListPagination {
  page: number;
  limit: number;
  total: number;
  totalPages: number;
}

/** Filters and sorts all rows. */
export type Narrow<Row, Filters> = (rows: Row[], narrowing: Narrowing<Filters>) => Row[];

export interface Content<Row, Summary> extends PageAnswer<Row, Summary> {
  /** The query that the rows belong to. */
  queryKey: string;
  /** The page at which the rows begin: the user may have gone to a later one. */
  firstPage: number;
  /** The last page that was loaded. */
  page: number;
  /** The size of the service's pages, which may be smaller than requested. */
  limit?: number;
  /** The total as sent by the service. `total` also includes local changes. */
  counted: number;
}

/**
 * `repeating`, which the app does by itself, is only shown where there are no rows: beside them, what could be
 * pressed before still can.
 */
export type Activity = 'opening' | 'refreshing' | 'turning' | 'repeating';

/** The state of a list; everything else is derived. */
export interface ListFacts<Row extends ListRow, Filters, Source, Summary>
  extends PageRequest<Filters, Source | null> {
  isNumbered: boolean;
  content: Content<Row, Summary> | null;
  failure: LoadFailure | null;
  activity: Activity | null;
  selectedIds: Row['id'][];
  /** Counts the resets within a session, after which a mounted screen reloads. */
  resets: number;
}

export const NO_ROWS: never[] = [];

export const lastPageOf = (total: number, limit: number) => Math.max(1, Math.ceil(total / limit));

/** Identifies everything that decides which rows are shown, except the page. */
export function wholeKey(facts: PageRequest<unknown>): string {
  return JSON.stringify([facts.source, facts.filters, facts.search, facts.limit]);
}

/** Identifies the request to the service. Rows that are paged on the phone are also searched there. */
export function serviceKey(facts: PageRequest<unknown>, isOnPhone: boolean): string {
  return isOnPhone ? JSON.stringify([facts.source, facts.filters]) : wholeKey(facts);
}

/** A list as seen by its owner and its screen. */
export function describeList<Row extends ListRow, Filters, Source, Summary>(
  facts: ListFacts<Row, Filters, Source, Summary>,
  onPhone?: Narrow<Row, Filters>,
) {
  const { content, activity, isNumbered, limit, search, filters } = facts;
  const { rows, matching, total, firstPage, page } =
    content && onPhone ? cutPage(content.data, facts, onPhone) : served(content);
  const size = content?.limit || limit;
  const totalPages = Math.ceil(total / size);
  return {
    source: facts.source,
    rows,
    /** If the phone does the paging, the rows of all pages; otherwise those loaded. */
    matching,
    /** The number of matching rows on all pages. */
    total,
    firstPage,
    page,
    /** The size that was chosen. The service may send smaller pages. */
    pageSize: limit,
    totalPages,
    /** The numbers of the first and the last row shown. */
    firstNumber: Math.min(isNumbered ? (page - 1) * size + 1 : 1, total),
    lastNumber: Math.min(page * size, total),
    pagination: { page, limit, total, totalPages } satisfies ListPagination,
    summary: content?.summary,
    lacks: content?.lacks,
    isNumbered,
    search,
    filters,
    /** The parameters of the next load. */
    query: { ...filters, page: facts.page, limit },
    /**
     * Identifies the rows' query: the list scrolls to the top when it changes. Empty before the first
     * response.
     */
    answered: content ? [content.queryKey, onPhone && search, isNumbered && page].join(' ') : '',
    hasFetched: content !== null,
    /** Whether the rows match the current filters. */
    isCurrent: content?.queryKey === serviceKey(facts, Boolean(onPhone)),
    /** Why the last load failed. Shown as a toast if there are rows, otherwise in their place. */
    failure: facts.failure,
    isLoading: activity !== null && (activity !== 'repeating' || rows.length === 0),
    isOpening: activity === 'opening',
    isRefreshing: activity === 'refreshing',
    isLoadingMore: activity === 'turning',
    hasMore: !isNumbered && (firstPage - 1) * size + rows.length < total,
    selectedIds: facts.selectedIds,
    resets: facts.resets,
  };
}

function served<Row>(content: Content<Row, unknown> | null) {
  const rows: Row[] = content?.data ?? NO_ROWS;
  const { total = 0, firstPage = 1, page = 1 } = content ?? {};
  return { rows, matching: rows, total, firstPage, page };
}

function cutPage<Row, Filters>(
  all: Row[],
  { search, filters, limit, isNumbered, page: wanted }: PageRequest<Filters> & { isNumbered: boolean },
  narrow: Narrow<Row, Filters>,
) {
  const matching = narrow(all, { search, filters });
  const page = Math.min(wanted, lastPageOf(matching.length, limit));
  const firstPage = isNumbered ? page : 1;
  const rows = matching.slice((firstPage - 1) * limit, page * limit);
  return { rows, matching, total: matching.length, firstPage, page };
}

/**
 * Appends a page. Rows that appear again, because the list has shifted, keep their first position. A page
 * without new rows ends an endless list, whatever the total says, unless the app left them out and more pages
 * follow.
 */
export function joinPage<Row extends ListRow>(known: Row[], page: PageRows<Row>, isLast: boolean) {
  const { data: further, sent = further.length, total } = page;
  const data =
    known.length > 0
      ? [...new Map([...known, ...further].map((row) => [keyOf(row), row])).values()]
      : further;
  const isLeftOut = further.length === 0 && sent > 0 && !isLast;
  return { data, total: data.length === known.length && !isLeftOut ? data.length : total };
}
