import type { Identifier } from '@/domain/identifier';
import { withinSession } from '@/utils/sessionScope';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readRecord } from '@/utils/values/records';
import { type Reading, read } from './client';
import type { Query } from './path';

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

/**
 * Reads a page, whose figures the service sends beside the rows or in a record of their own. Where it leaves the total
 * out, the number of pages tells whether the list goes on, or else whether the page is full. A bare list is whole.
 *
 * @param asked the page and its size, for an answer that doesn't repeat them, and what it may call its rows
 */
export function readListPage<Row>(
  answer: unknown,
  readRow: (row: unknown) => Row,
  asked: { page?: unknown; limit?: unknown; as?: string } = {},
): ListPage<Row> {
  const isBare = Array.isArray(answer);
  const { data, pagination, ...beside } = readRecord(isBare ? { data: answer } : answer);
  const rows = [data, beside[asked.as ?? '']].find(Array.isArray) ?? [];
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

/**
 * Reads every row of a list, for a total or a document. When one page fails it fails as a whole, since a part would
 * give a wrong figure.
 */
export async function readAllPages<Row extends { id: Identifier }>(
  askPage: (paging: { page: number; limit: number }) => Promise<{ data: Row[]; total: number }>,
  limit = 100,
): Promise<Row[]> {
  const rows = new Map<string, Row>();
  for (let page = 1; ; page += 1) {
    const { data, total } = await withinSession(askPage({ page, limit }));
    const known = rows.size;
    for (const row of data) rows.set(String(row.id), row);
    // A page that brings nothing new ends the list, whatever the total says.
    if (rows.size >= total || rows.size === known) return [...rows.values()];
  }
}
