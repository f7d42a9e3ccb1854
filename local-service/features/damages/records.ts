import type { GoodsLine, GoodsRecord } from '../inventory/goods';

/** Goods written off as damaged or expired, and charged to a supplier, who may replace them. */
export interface DamageRecord extends GoodsRecord {
  facilityId: string;
  supplierId: string;
  damageList: GoodsLine[];
  status: 'damaged' | 'resupplied';
}

/** Goods given away. */
export interface PromoRecord extends GoodsRecord {
  facilityId: string;
  promoList: GoodsLine[];
  status: 'promo';
}
