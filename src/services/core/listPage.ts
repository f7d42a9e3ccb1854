import type { Identifier } from '@/domain/identifier';
import { withinSession } from '@/utils/sessionScope';
import { safeNumber } from '@/utils/values/numbers';
import { readRecord } from '@/utils/values/records';

/** One page of a list of the service. */
export interface ListPage<Row> {
  data: Row[];
  /** How many rows match, over all pages. */
  total: number;
  page: number;
  limit: number;
  totalPages: number;
}

/** Reads a page, whose figures the service sends beside the rows or in a record of their own. A bare list is whole. */
export function readListPage<Row>(answer: unknown, readRow: (row: unknown) => Row): ListPage<Row> {
  const { data, pagination, ...beside } = readRecord(Array.isArray(answer) ? { data: answer } : answer);
  const rows = Array.isArray(data) ? data : [];
  const figure = (...names: string[]) =>
    [readRecord(pagination), beside]
      .flatMap((figures) => names.map((name) => safeNumber(figures[name])))
      .find(Boolean) ?? 0;

  const total = figure('totalItems', 'total') || rows.length;
  const limit = figure('limit');
  return {
    data: rows.map((row) => readRow(row)),
    total,
    page: figure('page'),
    limit,
    totalPages: figure('totalPages', 'pages') || (limit ? Math.ceil(total / limit) : Math.min(total, 1)),
  };
}

/**
 * Reads every row of a list, for a total or a document. When one page fails it fails as a whole, since a part would
 * give a wrong figure.
 */
export async function readAllPages<Row extends { id: Identifier }>(
  readPage: (paging: { page: number; limit: number }) => Promise<{ data: Row[]; total: number }>,
  limit = 100,
): Promise<Row[]> {
  const rows = new Map<string, Row>();
  for (let page = 1; ; page += 1) {
    const { data, total } = await withinSession(readPage({ page, limit }));
    const known = rows.size;
    for (const row of data) rows.set(String(row.id), row);
    // A full page may have come without a total; one that brings nothing new ends the list, whatever the total says.
    const isComplete = rows.size >= total && data.length !== limit;
    if (isComplete || rows.size === known) return [...rows.values()];
  }
}
