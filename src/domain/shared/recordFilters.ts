/** What narrows, orders and pages any list of dated records. */
export interface RecordFilters {
  page?: number;
  limit?: number;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
  /** Calendar days, "YYYY-MM-DD", both included. */
  startDate?: string;
  endDate?: string;
  searchTerm?: string;
  facilityId?: string;
}
