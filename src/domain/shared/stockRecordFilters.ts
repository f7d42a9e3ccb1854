import type { RecordFilters } from './recordFilters';

/** Filters for adjustments, damages or promotions. */
export interface StockRecordFilters extends RecordFilters {
  status?: string;
  supplierId?: string;
  paymentType?: string;
  minAmount?: number;
  maxAmount?: number;
}
