export interface Facility {
  id: string;
  name: string;
  type: string;
  address: string;
  isActive: boolean;
}

export interface StockTransfer {
  id: string;
  status: 'pending' | 'completed' | 'cancelled';
  fromFacilityId: string;
  fromFacilityName: string;
  toFacilityId: string;
  toFacilityName: string;
  productId: string;
  productName: string;
  unitType: 'simple' | 'packaged';
  /** In base units. */
  quantity: number;
  displayQuantity: number;
  displayUnit: string;
  displayBreakdown: { displayString: string };
  batchNumber?: string;
  wholesalePrice?: number;
  notes?: string;
  initiatedBy: string;
  initiatedByName: string;
  approvedByName?: string;
  cancelReason?: string;
  transferDate: string;
  createdAt: string;
  completedAt?: string;
  updatedAt: string;
}
