import type { GoodsLine, GoodsRecord } from '../inventory/goods';
import type { StockMove } from '../inventory/stock';

/** An order placed with a supplier. `amount` is the total minus the credit notes, even after it was paid. */
export interface Supply extends GoodsRecord {
  supplierId: string;
  suppliedBy: string;
  orderList: GoodsLine[];
  originalOrderList: GoodsLine[];
  creditNoteTotal?: number;
  /** "credit", the type of withdrawal that paid it, or another way in which it was settled. */
  paymentType: string;
  accountId?: string;
  accountNumber?: string;
  status: 'not delivered' | 'partial' | 'delivered' | 'returned' | 'resupplied' | 'cancelled';
  deliveryHistory: SupplyDelivery[];
  /** The base units still to be delivered, by product. */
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

/** Goods returned to a supplier from one facility. */
export interface SupplyReturn extends GoodsRecord {
  supplierId: string;
  suppliedBy: string;
  facilityId: string;
  returnList: GoodsLine[];
  /** "credit" requests a credit note. */
  paymentType: 'credit' | 'none';
  status: 'returned' | 'resupplied';
}

export interface AppliedCreditNote {
  creditNoteId: string;
  appliedAmount: number;
}
