import type { listPage } from '../../http/lists';

/** The format of the lists of users and activities. */
export function withPagination({ data, total, page, limit, totalPages }: ReturnType<typeof listPage>) {
  return { data, pagination: { total, page, limit, pages: totalPages } };
}
