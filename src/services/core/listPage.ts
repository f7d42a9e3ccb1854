import { type Identifier, keyOf } from '@/domain/identifier';
import { classifyNetworkError, ServiceError } from '@/utils/failures/failures';
import { holdSession, withinSession } from '@/utils/sessionScope';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import { type Reading, read } from './client';
import type { Query } from './path';

/** The page, starting at 1, and its size. */
export interface Paging {
  page: number;
  limit: number;
}

/** One page of a list from the service. */
export interface ListPage<Row> {
  data: Row[];
  /** The number of rows in all pages, or at least a lower bound if the service doesn't count them. */
  total: number;
  page: number;
  /** The size of a full page. */
  limit: number;
  totalPages: number;
}

/** Loads one page of a list. */
export async function readPage<Row>(
  path: string,
  { as, ...question }: Reading & { query: Query; as?: string },
  readRow: (row: unknown) => Row,
): Promise<ListPage<Row>> {
  return readListPage(await read(path, question), readRow, { ...question.query, as });
}

interface Asked extends Partial<Record<'page' | 'limit' | 'searchTerm' | 'search' | 'productName', unknown>> {
  /** Another name for the rows in the response. */
  as?: string;
}

/**
 * Parses a page. The service sends its figures beside the rows or in `pagination`. Without a total, the
 * number of pages tells whether there are more, or else whether this page is full. A plain array is a
 * complete list. Throws if the rows are missing, which would otherwise look like an empty list.
 *
 * @param asked the request's query, since the response may lack page and size
 */
export function readListPage<Row>(
  answer: unknown,
  readRow: (row: unknown) => Row,
  asked: Asked = {},
): ListPage<Row> {
  const isBare = Array.isArray(answer);
  const { data, pagination, ...beside } = readRecord(isBare ? { data: answer } : answer);
  const lists = [data, beside[asked.as ?? '']].filter(Array.isArray);
  if (lists.length === 0 && beside.error) throw new ServiceError(readText(beside.error), 'unknown');
  const rows = lists.find((list) => list.length > 0) ?? [];
  const figure = (...names: string[]) => {
    const sent = [readRecord(pagination), beside]
      .flatMap((figures) => names.map((name) => readOptionalNumber(figures[name])))
      .filter((value) => value !== undefined);
    return sent.find(Boolean) ?? sent[0];
  };

  const page = figure('page') || safeNumber(asked.page) || 1;
  const wanted = figure('limit') || safeNumber(asked.limit);
  const limit = isBare ? Math.max(wanted, rows.length) : wanted;
  const pages = isBare ? 1 : figure('totalPages', 'pages') || 0;
  const counted = figure('totalItems', 'total') ?? -1;
  const total = counted >= rows.length ? counted : leastTotal(rows.length, page, limit, pages);
  // In a search, the total may include rows that don't match.
  const isSearched = Boolean(asked.searchTerm || asked.search || asked.productName);
  if (rows.length === 0 && total > 0 && page === 1 && !isSearched) throw new ServiceError('', 'unknown');
  return {
    data: rows.map((row) => readRow(row)),
    total,
    page,
    limit,
    totalPages: pages || (limit ? Math.ceil(total / limit) : Math.min(total, 1)),
  };
}

function leastTotal(rows: number, page: number, limit: number, pages: number): number {
  const size = limit || rows;
  const upToHere = (page - 1) * size + rows;
  if (pages) return page < pages ? Math.max(upToHere, (pages - 1) * size) + 1 : upToHere;
  return limit > 0 && rows >= limit ? upToHere + 1 : upToHere;
}

interface Answer<Row> {
  data: Row[];
  total: number;
}

export interface ReadOptions<Row = unknown> {
  /** The number of rows to load; all by default. */
  most?: number;
  /** Called with all rows so far, and the expected number. */
  onRows?: (rows: Row[], total: number) => void;
  /** Checked before each further request. If false, loading stops with an error. */
  isWanted?: () => boolean;
}

/** The page size, and the number of parallel requests. */
const ROWS_AT_ONCE = 100;
const PAGES_AT_ONCE = 3;
/** After a timeout, pages are reduced to this fraction, and loaded one at a time. */
const SLOW_PART = 1 / 4;

/**
 * Loads the rows of a list with as few requests as service and network allow. If one page fails, everything
 * does, since incomplete rows would give wrong totals.
 *
 * @returns the last response, with all rows
 */
export async function readRows<Row extends { id: Identifier }, Page extends Answer<Row>>(
  askPage: (paging: Paging) => Promise<Page & Answer<Row>>,
  { most = Number.POSITIVE_INFINITY, onRows, isWanted = () => true }: ReadOptions<Row> = {},
): Promise<Page & Answer<Row>> {
  const isSameSession = holdSession();
  const rows = new Map<string, Row>();
  let limit = Math.min(most, ROWS_AT_ONCE);
  /** The service may limit pages to fewer rows than requested. */
  let size = limit;
  let pagesAtOnce = PAGES_AT_ONCE;
  /** The rows processed so far, and the total, known after the first page. */
  let [passed, wanted] = [0, 1];

  for (;;) {
    const first = Math.floor(passed / size) + 1;
    const left = Math.max(1, Math.ceil(wanted / size) - first + 1);
    const pages = Array.from({ length: Math.min(left, pagesAtOnce) }, (_, ahead) => first + ahead);
    const answers = await Promise.all(pages.map((page) => askPage({ page, limit }))).catch((failure) => {
      if (pagesAtOnce === 1 || classifyNetworkError(failure) !== 'timeout') throw failure;
      return null;
    });
    const answer = answers?.at(-1);
    if (answers && answer) {
      const known = rows.size;
      for (const { data } of answers) for (const row of data) rows.set(keyOf(row), row);
      if (passed === 0) size = answer.data.length;
      passed = (first - 1 + pages.length) * size;
      wanted = Math.min(answer.total, most);
      const read = [...rows.values()].slice(0, most);
      onRows?.(read, wanted);
      // A page without new rows ends the list, whatever the total says.
      if (rows.size >= wanted || rows.size === known) return { ...answer, data: read };
    } else {
      pagesAtOnce = 1;
      limit = Math.ceil(limit * SLOW_PART);
      size = Math.min(size, limit);
    }
    if (!isSameSession() || !isWanted()) throw new Error('Nobody waits for these rows any more');
  }
}

/** Loads all rows of a list, for totals or pickers. */
export async function readAllPages<Row extends { id: Identifier }>(
  askPage: (paging: Paging) => Promise<Answer<Row>>,
  options?: ReadOptions<Row>,
): Promise<Row[]> {
  return (await withinSession(readRows(askPage, options))).data;
}
