export interface ListOrder {
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
}

export const NEWEST_FIRST = { sortBy: 'timeStamp', sortOrder: 'desc' } as const;

/** The page and the order of a list. */
export interface Pagination extends ListOrder {
  page?: number;
  limit?: number;
}

/** Filters, order and page of any list of dated records. */
export interface RecordFilters extends Pagination {
  /** Calendar days, "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
  searchTerm?: string;
  facilityId?: string;
}
