import { type Identifier, keyOf } from '@/domain/identifier';
import { classifyNetworkError, failureText, ServiceError } from '@/utils/failures/failures';
import { watchSession, withinSession } from '@/utils/sessionScope';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import { nullIfMissing, type Reading, read } from './client';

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

interface Asked extends Partial<Record<keyof Paging, unknown>> {
  /** Another name for the rows in the response. */
  as?: string;
  /** Another name for the total. */
  totalAs?: string;
}

interface ListReading extends Reading, Omit<Asked, keyof Paging> {
  /** A field without which the response isn't a list: taking it for an empty one would hide a failure. */
  needs?: 'success' | 'pagination';
}

/** Loads a list, or one page of it. */
export async function readPage<Row>(
  path: string,
  { as, totalAs, needs, ...question }: ListReading,
  readRow: (row: unknown) => Row,
): Promise<ListPage<Row>> {
  return read(path, question, async (reply) => {
    const answer = await reply.catch(nullIfNone(question.fallback));
    if (needs && answer && !readRecord(answer)[needs])
      throw new ServiceError(readText(readRecord(answer).error) || question.fallback, 'http_error');
    return readListPage(answer, readRow, { ...question.query, as, totalAs });
  });
}

/** The service may say "not found" if there is none. Without a reason, the address is wrong. */
export const nullIfNone = (fallback: string) => (failure: unknown) => {
  if (failureText(failure, fallback).startsWith(fallback)) throw failure;
  return nullIfMissing(failure);
};

/** The page size if neither the request nor the response has one. */
const USUAL_LIMIT = 10;

/**
 * Parses a page. The service sends its figures beside the rows or in `pagination`. Without a total, the
 * number of pages tells whether there are more, or else whether this page is full. A plain array is a
 * complete list. If the first page is empty, so is the list, whatever the total.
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
  if (lists.length === 0 && beside.error) throw new ServiceError(failureText(beside.error), 'unknown');
  const rows = lists.find((list) => list.length > 0) ?? [];
  const figure = (...names: string[]) => {
    const sent = [readRecord(pagination), beside]
      .flatMap((figures) => names.map((name) => readOptionalNumber(figures[name])))
      .filter((value) => value !== undefined);
    return sent.find(Boolean) ?? sent[0];
  };

  const page = figure('page', 'currentPage') || safeNumber(asked.page) || 1;
  const limit = figure('limit', 'itemsPerPage') || safeNumber(asked.limit);
  const pages = isBare ? 1 : figure('totalPages', 'pages') || 0;
  const isEmpty = page === 1 && rows.length === 0;
  const counted = isEmpty ? 0 : (figure('totalItems', 'total', asked.totalAs ?? '') ?? -1);
  const total = counted >= rows.length ? counted : leastTotal(rows.length, page, limit, pages);
  return {
    data: rows.map((row) => readRow(row)),
    total,
    page,
    limit: limit || USUAL_LIMIT,
    totalPages: total && (pages || Math.ceil(total / (limit || USUAL_LIMIT))),
  };
}

function leastTotal(rows: number, page: number, limit: number, pages: number): number {
  const size = limit || rows;
  const upToHere = (page - 1) * size + rows;
  if (pages) return page < pages ? Math.max(upToHere, (pages - 1) * size) + 1 : upToHere;
  return limit > 0 && rows >= limit ? upToHere + 1 : upToHere;
}

/** What a list needs of a page. */
export interface PageRows<Row> {
  data: Row[];
  /** The number of matching rows on all pages. */
  total: number;
  /** How many rows the service sent, if `keepRows` has left some out. */
  sent?: number;
}

/** Leaves rows out of a page, which still tells how many the service sends at once. */
export function keepRows<Row, Page extends PageRows<Row>>(
  page: Page & PageRows<Row>,
  isKept: (row: Row, index: number, rows: Row[]) => boolean,
): Page & { sent: number } {
  return { ...page, data: page.data.filter(isKept), sent: page.sent ?? page.data.length };
}

export interface ReadOptions<Row = unknown> {
  /** The number of rows to load; all by default. */
  most?: number;
  /** Called with all rows so far, and the expected number. */
  onRows?: (rows: Row[], total: number) => void;
  /** Checked before each request. If false, loading stops with an error. */
  isWanted?: () => boolean;
  /** Whether smaller pages are requested after a timeout, by default true. */
  canShrink?: boolean;
}

/** The page size, and the number of parallel requests. */
export const ROWS_AT_ONCE = 100;
const PAGES_AT_ONCE = 3;
/** In milliseconds. If the first page takes longer, parallel requests would time out. */
const SLOW = 7000;
/** After a timeout, pages are reduced to this fraction, and loaded one at a time. */
const SLOW_PART = 1 / 4;

/**
 * Loads the rows of a list with as few requests as service and network allow. If one page fails, everything
 * does, since incomplete rows would give wrong totals.
 *
 * @returns the last response, with all rows
 */
export async function readRows<Row extends { id: Identifier }, Page extends PageRows<Row>>(
  askPage: (paging: Paging) => Promise<Page & PageRows<Row>>,
  { most = Number.POSITIVE_INFINITY, onRows, isWanted = () => true, canShrink = true }: ReadOptions<Row> = {},
): Promise<Page & PageRows<Row>> {
  const isSameSession = watchSession();
  const rows = new Map<string, Row>();
  let limit = Math.min(most, ROWS_AT_ONCE);
  /** The service may limit pages to fewer rows than requested. */
  let size = limit;
  let pagesAtOnce = PAGES_AT_ONCE;
  let mayShrink = canShrink;
  /** The rows processed so far, and the total, known after the first page. */
  let [passed, wanted] = [0, 1];

  while (isSameSession() && isWanted()) {
    const first = Math.floor(passed / size) + 1;
    const left = Math.max(1, Math.ceil(wanted / size) - first + 1);
    const pages = Array.from({ length: Math.min(left, pagesAtOnce) }, (_, ahead) => first + ahead);
    const start = Date.now();
    const answers = await Promise.all(pages.map((page) => askPage({ page, limit }))).catch((failure) => {
      if (!mayShrink || classifyNetworkError(failure) !== 'timeout') throw failure;
      return null;
    });
    const answer = answers?.at(-1);
    if (answers && answer) {
      const known = rows.size;
      for (const { data } of answers) for (const row of data) rows.set(keyOf(row), row);
      if (passed === 0) {
        size = answer.sent ?? answer.data.length;
        if (Date.now() - start > SLOW) pagesAtOnce = 1;
      }
      passed = (first - 1 + pages.length) * size;
      wanted = Math.min(answer.total, most);
      const read = [...rows.values()].slice(0, most);
      onRows?.(read, wanted);
      if (rows.size >= wanted) return { ...answer, data: read };
      // A page without new rows ends the list, whatever the total says.
      if (rows.size === known) return { ...answer, data: read, total: known };
    } else {
      mayShrink = false;
      pagesAtOnce = 1;
      // Nobody knows where a smaller page starts if the service sends fewer rows than requested.
      if (size < limit) {
        passed = 0;
        rows.clear();
      }
      limit = Math.ceil(limit * SLOW_PART);
      size = Math.min(size, limit);
    }
  }
  throw new Error('Nobody waits for these rows any more');
}

/** Loads all rows of a list, for totals or pickers. */
export async function readAllPages<Row extends { id: Identifier }>(
  askPage: (paging: Paging) => Promise<PageRows<Row>>,
  options?: ReadOptions<Row>,
): Promise<Row[]> {
  return (await withinSession(readRows(askPage, options))).data;
}
