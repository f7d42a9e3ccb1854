import { readNumber } from '@/utils/values/numbers';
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
  const total = readNumber(paging.totalItems) || readNumber(figures.total);
  const page = readNumber(paging.page) || readNumber(figures.page);
  const limit = readNumber(paging.limit) || readNumber(figures.limit);
  return {
    data: Array.isArray(data) ? data : [],
    total,
    page,
    limit,
    totalPages:
      readNumber(paging.totalPages) || readNumber(figures.totalPages) || Math.ceil(total / limit) || 0,
  };
}
