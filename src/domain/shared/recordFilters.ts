export interface ListOrder {
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
}

export const NEWEST_FIRST = { sortBy: 'timeStamp', sortOrder: 'desc' } as const;

/** Which page of a list is asked for, in which order. */
export interface Pagination extends ListOrder {
  page?: number;
  limit?: number;
}

/** What narrows, orders and pages any list of dated records. */
export interface RecordFilters extends Pagination {
  /** Calendar days, "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
  searchTerm?: string;
  facilityId?: string;
}
