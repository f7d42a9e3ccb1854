import type { listPage } from '../../http/lists';

/** The shape in which a place's users and activities are listed. */
export function withPagination({ data, total, page, limit, totalPages }: ReturnType<typeof listPage>) {
  return { data, pagination: { total, page, limit, pages: totalPages } };
}
