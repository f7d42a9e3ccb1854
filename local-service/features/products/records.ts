/** A facility's data about a product, besides the quantity. */
export interface Shelf {
  batchNumber?: string;
  /** YYYY-MM-DD. */
  expirationDate?: string;
  location_details?: string;
  unitCost: number;
  unitPrice: number;
  unitWholesalePrice?: number;
}

/** A product of the catalogue. Quantities are in base units, prices per base unit. */
export interface Product {
  id: string;
  name: string;
  categories: string[];
  costPrice: number;
  sellingPrice: number;
  wholesalePrice?: number;
  barcode?: string;
  sku: string;
  batchNumber?: string;
  expirationDate?: string;
  baseUnit: string;
  packagingUnit?: string;
  unitType: 'simple' | 'packaged';
  unitsPerPackaging?: number;
  allowFractionalQuantity: boolean;
  lowStockThreshold: number;
  productImage?: string;
  isDeleted: boolean;
  deletedAt?: string;
  createdAt: string;
  updatedAt: string;
}

export interface PriceChange {
  id: string;
  productId: string;
  createdAt: string;
  changeType: string;
  oldCostPrice: number;
  newCostPrice: number;
  oldSellingPrice: number;
  newSellingPrice: number;
  oldWholesalePrice?: number;
  newWholesalePrice?: number;
  changedBy: string;
}
