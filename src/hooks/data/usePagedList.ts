import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { Identifier } from '@/domain/identifier';
import { classifyNetworkError, failureText } from '@/utils/failures/failures';
import { holdSession } from '@/utils/sessionScope';
import type { LoadFailure } from './useLoad';
import { type SearchOptions, useSearchText } from './useSearchText';

export interface PageRequest<Filters> {
  /** From 1. */
  page: number;
  limit: number;
  search: string;
  filters: Filters;
}

export interface PageAnswer<Row> {
  data: Row[];
  /** How many rows match, over all pages. */
  total: number;
}

interface PagedListOptions<Row, Filters> {
  /**
   * Names whose rows these are, such as business, branch and view, as text: when it changes, the old rows go at once.
   * Null asks nothing yet.
   */
  source: string | null;
  load: (request: PageRequest<Filters>) => Promise<PageAnswer<Row>>;
  /** What the user reads of a failure that has no message of its own. */
  fallback: string;
  /** The choices that the list starts with. */
  filters: Filters;
  pageSize?: number;
  /** Shows one page at a time in place of one endless list. */
  isNumbered?: boolean;
  search?: SearchOptions;
}

interface Content<Row> {
  source: string;
  /** The question that the rows answer. */
  question: string;
  rows: Row[];
  /** The last page that was really loaded. */
  page: number;
  total: number;
  hasMore: boolean;
}

type Activity = 'opening' | 'refreshing' | 'turning';

/**
 * The rows of a list that the service hands out in pages, with its search and filters. The newest question wins: the
 * former rows stay until its answer is there, but two questions never mix, and a page that failed is asked for again.
 */
export function usePagedList<Row extends { id: Identifier }, Filters>(
  options: PagedListOptions<Row, Filters>,
) {
  const { source, load, fallback, isNumbered = false } = options;
  const search = useSearchText(options.search);
  const [filters, setFilters] = useState(options.filters);
  const [limit, setLimit] = useState(options.pageSize ?? 10);
  const [content, setContent] = useState<Content<Row> | null>(null);
  const [failure, setFailure] = useState<(LoadFailure & { question: string }) | null>(null);
  const [activity, setActivity] = useState<Activity | null>(null);
  const newest = useRef(0);

  const question = source === null ? null : JSON.stringify([source, search.wanted, filters, limit]);
  const current = content?.question === question ? content : null;
  const shown = content?.source === source ? content : null;
  const isCurrent = current !== null && search.isResting;

  const shownPage = isNumbered ? (current?.page ?? 1) : 1;

  const ask = async (why: Activity, page = shownPage): Promise<void> => {
    if (source === null || question === null) return;
    newest.current += 1;
    const mine = newest.current;
    const isSameSession = holdSession();

    const receive = ({ data, total }: PageAnswer<Row>) => {
      const lastPage = Math.max(1, Math.ceil(total / limit));
      // The rows of the last page may have gone since the user turned to it.
      if (isNumbered && page > lastPage) return ask(why, lastPage);
      const next = { source, question, rows: data, page, total, hasMore: data.length > 0 };
      setContent((last) => (isNumbered ? next : append(last, next)));
      setFailure(null);
    };
    const fail = (reason: unknown) => {
      setContent((last) => (last?.question === question ? last : null));
      setFailure({
        question,
        networkError: classifyNetworkError(reason),
        message: failureText(reason, fallback),
      });
    };
    const ifWanted =
      <Outcome>(settle: (outcome: Outcome) => void) =>
      (outcome: Outcome) => {
        if (mine !== newest.current) return;
        setActivity(null);
        if (isSameSession()) settle(outcome);
      };

    setActivity(why);
    await load({ page, limit, search: search.wanted, filters }).then(ifWanted(receive), ifWanted(fail));
  };

  const loadMore = () => {
    if (isCurrent && activity === null) ask('turning', current.page + 1);
  };

  // Callers may hold on to what they were given; it always asks the question of the moment, also from their effects.
  const latest = useRef({ ask, loadMore });
  useLayoutEffect(() => {
    latest.current = { ask, loadMore };
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new question is what opens the list anew.
  useEffect(() => {
    latest.current.ask('opening', 1);
    return () => {
      newest.current += 1;
    };
  }, [question]);

  return {
    rows: shown?.rows ?? NOTHING,
    /** How many rows match, over all pages. */
    total: shown?.total ?? 0,
    page: shown?.page ?? 1,
    pageSize: limit,
    setPageSize: setLimit,
    isNumbered,
    /** Names what the rows answer: when it changes, the list starts at its top. */
    answered: shown ? `${shown.question} ${isNumbered ? shown.page : ''}` : '',
    /** The rows answer what is typed and chosen at this moment. */
    isCurrent,
    /** Why the last load came to nothing. With rows there, it is worth a toast; without, it fills the place. */
    failure: failure?.question === question ? failure : null,
    isLoading: activity !== null,
    isRefreshing: activity === 'refreshing',
    isLoadingMore: activity === 'turning',
    hasMore: !isNumbered && shown !== null && shown.hasMore && shown.rows.length < shown.total,
    searchText: search.text,
    /** What the search field needs. */
    searchField: { ...search.field, isBusy: activity === 'opening' },
    /** Searches for a text at once. */
    searchFor: search.search,
    filters,
    setFilters,
    /** Asks for the first page of an endless list again, or for the page that is shown. */
    refresh: useCallback(() => latest.current.ask('refreshing'), []),
    loadMore: useCallback(() => latest.current.loadMore(), []),
    goToPage: (page: number) => ask('turning', page),
  };
}

export type PagedListState<Row extends { id: Identifier }> = Omit<
  ReturnType<typeof usePagedList<Row, unknown>>,
  'filters' | 'setFilters'
>;

const NOTHING: never[] = [];

/** Joins a further page to its list. A row that comes again, since the list has shifted, keeps its first place. */
function append<Row extends { id: Identifier }>(last: Content<Row> | null, next: Content<Row>): Content<Row> {
  if (next.page === 1 || last?.question !== next.question) return next;
  const rows = new Map([...last.rows, ...next.rows].map((row) => [String(row.id), row]));
  return { ...next, rows: [...rows.values()] };
}
