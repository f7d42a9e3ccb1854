/** What narrows a list of adjustments, damages or promotions. */
export interface StockRecordFilters {
  page?: number;
  limit?: number;
  sortBy?: string;
  sortOrder?: 'asc' | 'desc';
  /** Calendar days, both included. */
  startDate?: string;
  endDate?: string;
  searchTerm?: string;
  status?: string;
  supplierId?: string;
  paymentType?: string;
  minAmount?: number;
  maxAmount?: number;
  facilityId?: string;
}
