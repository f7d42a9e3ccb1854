import type { GoodsLine, GoodsRecord } from '../inventory/goods';

/** Corrects the stock of one facility. */
export interface StockAdjustment extends GoodsRecord {
  facilityId: string;
  /** Positive quantities add stock, negative ones remove it. */
  adjustedList: GoodsLine[];
  status: 'stock adjustment';
}
