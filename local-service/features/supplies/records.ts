export type SupplyStatus =
  'not delivered' | 'partial' | 'delivered' | 'returned' | 'resupplied' | 'cancelled';

export interface SupplyLine {
  product: {
    id: string;
    name: string;
    quantity: number;
    costPrice: number;
    sellingPrice: number;
    currentStock: number;
    displayQuantity: number;
    displayUnit: string;
    packagingUnit: string;
    unitType: 'simple' | 'packaged';
    unitsPerPackaging: number;
    baseUnit: string;
    allowFractionalQuantity: boolean;
  };
}

export interface Supply {
  id: string;
  tenantId: string;
  subLocationId?: string;
  description: string;
  totalAmount: number;
  amount: number;
  fName: string;
  lName: string;
  timeStamp: string;
  supplierId: string;
  /** The supplier's business name. */
  suppliedBy: string;
  orderList: SupplyLine[];
  originalOrderList: SupplyLine[];
  paymentType: string;
  accountId?: string;
  accountNumber?: string;
  status: SupplyStatus;
  facilityId?: string;
  deliveryHistory: {
    id: string;
    deliveredAt: string;
    deliveredBy: string;
    facilityId: string;
    items: { productId: string; facilityId: string; quantity: number }[];
  }[];
  /** Base units still to come, for each product. */
  outstandingItems: Record<string, { baseUnits: number }>;
}
