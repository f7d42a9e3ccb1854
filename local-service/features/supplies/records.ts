import type { GoodsLine, GoodsRecord } from '../inventory/goods';
import type { StockMove } from '../inventory/stock';

/** An order placed with a supplier. Its `amount` is the total less the credit notes, also once it has been paid. */
export interface Supply extends GoodsRecord {
  supplierId: string;
  suppliedBy: string;
  orderList: GoodsLine[];
  originalOrderList: GoodsLine[];
  creditNoteTotal?: number;
  /** "credit", the kind of withdrawal that paid it, or how it was settled otherwise. */
  paymentType: string;
  accountId?: string;
  accountNumber?: string;
  status: 'not delivered' | 'partial' | 'delivered' | 'returned' | 'resupplied' | 'cancelled';
  deliveryHistory: SupplyDelivery[];
  /** Base units still to come, for each product that has any. */
  outstandingItems: Record<string, { baseUnits: number }>;
  cancelReason?: string;
}

export interface SupplyDelivery {
  id: string;
  deliveredAt: string;
  deliveredBy: string;
  /** That of its first item. */
  facilityId: string;
  items: StockMove[];
}

/** Goods sent back to a supplier from one facility. */
export interface SupplyReturn extends GoodsRecord {
  supplierId: string;
  suppliedBy: string;
  facilityId: string;
  returnList: GoodsLine[];
  /** "credit" asks for a credit note. */
  paymentType: 'credit' | 'none';
  status: 'returned' | 'resupplied';
}

export interface AppliedCreditNote {
  creditNoteId: string;
  appliedAmount: number;
}
