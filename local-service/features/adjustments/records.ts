import type { GoodsLine, GoodsRecord } from '../inventory/goods';

/** Puts the stock of one facility right. */
export interface StockAdjustment extends GoodsRecord {
  facilityId: string;
  /** A quantity above 0 adds stock, one below 0 removes it. */
  adjustedList: GoodsLine[];
  status: 'stock adjustment';
}
