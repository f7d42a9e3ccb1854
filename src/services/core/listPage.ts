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

/** Reads a page, whose figures the service sends beside the rows or in a record of their own. */
export function readListPage(answer: unknown): ListPage<unknown> {
  const { data, pagination, ...figures } = readRecord(answer);
  const paging = readRecord(pagination);
  const total = safeNumber(paging.totalItems) || safeNumber(figures.total);
  const page = safeNumber(paging.page) || safeNumber(figures.page);
  const limit = safeNumber(paging.limit) || safeNumber(figures.limit);
  return {
    data: Array.isArray(data) ? data : [],
    total,
    page,
    limit,
    totalPages:
      safeNumber(paging.totalPages) || safeNumber(figures.totalPages) || Math.ceil(total / limit) || 0,
  };
}
