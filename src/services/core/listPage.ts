import { type Identifier, keyOf } from '@/domain/identifier';
import { classifyNetworkError, ServiceError } from '@/utils/failures/failures';
import { holdSession, withinSession } from '@/utils/sessionScope';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import { type Reading, read } from './client';
import type { Query } from './path';

/** Which page is asked for, from 1, and how many rows it may hold. */
export interface Paging {
  page: number;
  limit: number;
}

/** One page of a list of the service. */
export interface ListPage<Row> {
  data: Row[];
  /** How many rows match, over all pages; where the service doesn't count them, how many there are at least. */
  total: number;
  page: number;
  /** How many rows a full page holds. */
  limit: number;
  totalPages: number;
}

/** Asks for one page of a list, whose rows may also stand under a name of their own. */
export async function readPage<Row>(
  path: string,
  { as, ...question }: Reading & { query: Query; as?: string },
  readRow: (row: unknown) => Row,
): Promise<ListPage<Row>> {
  return readListPage(await read(path, question), readRow, { ...question.query, as });
}

interface Asked extends Partial<Record<'page' | 'limit' | 'searchTerm' | 'search' | 'productName', unknown>> {
  /** What the answer may call its rows. */
  as?: string;
}

/**
 * Reads a page, whose figures the service sends beside the rows or in a record of their own. Where it leaves the total
 * out, the number of pages tells whether the list goes on, or else whether the page is full. A bare list is whole. It
 * fails where the rows didn't come, which would read as "there are none".
 *
 * @param asked the question, since the answer may not repeat its page and size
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
  // Where a text was searched, the total may count the rows that don't hold it.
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
  /** How many rows are wanted; all of them, unless said. */
  most?: number;
  /** Gets what has come so far, and how many will come. */
  onRows?: (rows: Row[], total: number) => void;
  /** Asked before each further request: where nobody waits any more, the reading ends and fails. */
  isWanted?: () => boolean;
}

/** What one request asks for, and how many are under way at a time. */
const ROWS_AT_ONCE = 100;
const PAGES_AT_ONCE = 3;
/** On a line too slow for that, a page holds this part of it, and comes alone. */
const SLOW_PART = 1 / 4;

/**
 * Reads the rows of a list in as few requests as the service and the line allow. When one page fails it fails as a whole,
 * since a part would give a wrong figure.
 *
 * @returns the last answer, with all rows that were read
 */
export async function readRows<Row extends { id: Identifier }, Page extends Answer<Row>>(
  askPage: (paging: Paging) => Promise<Page & Answer<Row>>,
  { most = Number.POSITIVE_INFINITY, onRows, isWanted = () => true }: ReadOptions<Row> = {},
): Promise<Page & Answer<Row>> {
  const isSameSession = holdSession();
  const rows = new Map<string, Row>();
  let limit = Math.min(most, ROWS_AT_ONCE);
  /** The service may make its pages smaller than they were asked for. */
  let size = limit;
  let pagesAtOnce = PAGES_AT_ONCE;
  /** How many rows of the list have been passed, and how many there are to pass: the first page tells. */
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
      // A page that brings nothing new ends the list, whatever the total says.
      if (rows.size >= wanted || rows.size === known) return { ...answer, data: read };
    } else {
      pagesAtOnce = 1;
      limit = Math.ceil(limit * SLOW_PART);
      size = Math.min(size, limit);
    }
    if (!isSameSession() || !isWanted()) throw new Error('Nobody waits for these rows any more');
  }
}

/** Reads every row of a list, for a total or a choice. */
export async function readAllPages<Row extends { id: Identifier }>(
  askPage: (paging: Paging) => Promise<Answer<Row>>,
  options?: ReadOptions<Row>,
): Promise<Row[]> {
  return (await withinSession(readRows(askPage, options))).data;
}
