/** The records that the service answers, in the shapes that the app reads. Stock and balances are in the ledgers. */

export type Role = 'admin' | 'manager' | 'accountant' | 'supervisor' | 'storekeeper' | 'attendant';

export interface User {
  id: string;
  email: string;
  fName: string;
  lName: string;
  /** The business, for branch users too. */
  tenantId: string;
  subLocationId?: string;
  subLocationName?: string;
  type?: 'sub';
  tenantUserRole: Role;
  phone: string;
  address: string;
  city: string;
  state: string;
  country: string;
  isActive: boolean;
  isVerified: boolean;
  createdAt: string;
}

/** What a business, or one of its branches, says about itself. */
export interface Tenant {
  /** The business's, on a branch's record too. */
  id: string;
  subLocationId?: string;
  subLocationName?: string;
  name: string;
  slug: string;
  currency: string;
  taxPercentile: number;
  tax_name: string;
  is_tax_enabled: boolean;
  tax_number: string | null;
  tax_config: null;
  /** Says only that there is a logo; it is served under the name. */
  companyImage: string | null;
  address: string;
  phone: string;
  email: string;
  country: string;
  state: string;
  city: string;
  createdAt: string;
}

export interface Facility {
  id: string;
  name: string;
  type: string;
  address: string;
  isActive: boolean;
}

/** What a facility knows of a product besides the quantity. */
export interface Shelf {
  batchNumber?: string;
  /** YYYY-MM-DD. */
  expirationDate?: string;
  location_details?: string;
  unitCost: number;
  unitPrice: number;
  unitWholesalePrice?: number;
}

/** A catalogue item; quantities are in base units, prices per base unit. */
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

export interface Customer {
  id: string;
  fName: string;
  lName: string;
  phone: string;
  address: string;
  credit_limit: number;
  createdAt: string;
}

export interface Supplier {
  id: string;
  businessName: string;
  fName: string;
  lName: string;
  email: string;
  phone: string;
  address: string;
  createdAt: string;
}

export type AccountKind = 'cash' | 'debt' | 'bank' | 'pos';

export interface Account {
  id: string;
  kind: AccountKind;
  name: string;
  accountNumber: string;
  description: string;
}

/** How a sale or a service is paid. */
export type DepositType = 'cash deposit' | 'bank deposit' | 'pos deposit' | 'debt deposit';
export type SaleStatus = 'paid' | 'credit' | 'pending payment' | 'partial' | 'returned' | 'cancelled';

export interface SaleLine {
  product: {
    id: string;
    name: string;
    quantity: number;
    costPrice: number;
    sellingPrice: number;
    wholesalePrice?: number;
    amountCP: number;
    amountSP: number;
    amountWP: number;
  };
  facilityId: string;
  facilityName: string;
}

/** What a sale and a rendered service have in common. */
export interface Payment {
  id: string;
  tenantId: string;
  subLocationId?: string;
  /** The member of staff who recorded it. */
  userId: string;
  fName: string;
  lName: string;
  /** Empty for a walk-in customer. */
  customerId: string;
  customerFName: string;
  customerLName: string;
  tax_name: string | null;
  is_tax_enabled: boolean;
  discount: number;
  totalAmount: number;
  amount: number;
  outstandingAmount: number;
  paymentType: DepositType;
  accountId: string;
  accountNumber?: string;
  description: string;
  comment: string;
  status: SaleStatus;
  timeStamp: string;
  createdAt: string;
}

export interface Sale extends Payment {
  salesList: SaleLine[];
  salesTaxAmount: number;
  tax_config: { taxes: []; taxName: string | null; isEnabled: boolean };
  paidAmount: number;
}

export interface Service {
  id: string;
  name: string;
  description: string;
  price: number;
  /** Minutes. */
  duration: number;
  categories: string[];
  isActive: boolean;
  createdAt: string;
}

export interface RenderedService extends Payment {
  servicesList: {
    id: string;
    name: string;
    price: number;
    duration: number;
    quantity: number;
    amount: number;
  }[];
  serviceTaxAmount: number;
  tax_config: null;
}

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
