import type { RecordFilters } from './recordFilters';

/** What narrows a list of adjustments, damages or promotions. */
export interface StockRecordFilters extends RecordFilters {
  status?: string;
  supplierId?: string;
  paymentType?: string;
  minAmount?: number;
  maxAmount?: number;
}
