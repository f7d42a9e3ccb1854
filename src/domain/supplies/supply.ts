import { keepReceived } from '@/domain/received';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readFlag, readList, readRecord, readText } from '@/utils/values/records';

export type SupplyStatus =
  'not delivered' | 'partial' | 'delivered' | 'returned' | 'resupplied' | 'cancelled';

/** The app uses the first four, and "none" for returns; only the service sets the others. */
export type SupplyPaymentType =
  | 'credit'
  | 'cash withdrawal'
  | 'bank withdrawal'
  | 'pos withdrawal'
  | 'credit_note_fully_paid'
  | 'credit_cancelled'
  | 'converted_to_credit_note'
  | 'refunded'
  | 'none';

/** One line of a supply or a return. */
export interface SupplyItem {
  product: SuppliedProduct;
}

/** A product as it was ordered or returned. Quantities are in base units, prices per base unit. */
export interface SuppliedProduct {
  id: string;
  name: string;
  quantity: number;
  costPrice: number;
  sellingPrice: number;
  /** The stock in all facilities when the line was added. */
  currentStock?: number;
  /** The quantity as it was entered, in `displayUnit`. */
  displayQuantity: number;
  displayUnit: string;
  packagingUnit: string;
  /** "packaged" or "simple". */
  unitType: string;
  unitsPerPackaging: number;
  baseUnit: string;
  /** Undefined if the service doesn't tell. */
  allowFractionalQuantity?: boolean;
}

/** The fields that supplies and returns share. Missing texts are empty. */
interface SupplierRecord {
  id: string;
  tenantId: string;
  /** Undefined for the main location. */
  subLocationId?: string;
  description: string;
  /** The total of the lines at cost prices. */
  totalAmount: number;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  timeStamp: string;
  supplierId: string;
  /** The supplier's business name. */
  suppliedBy: string;
  /** A `SupplyPaymentType`; unknown ones are shown unchanged. */
  paymentType: string;
  /** A `SupplyStatus`; unknown ones are shown unchanged. */
  status: string;
  /** The total minus the applied credit notes. If missing, it isn't 0: use `payableAmount`. */
  amount?: number;
  facilityId?: string;
}

/** An order placed with a supplier. */
export interface Supply extends SupplierRecord {
  orderList: SupplyItem[];
  /**
   * The number of the paying bank account or card terminal; "cash" for credit that was later paid in cash.
   */
  accountNumber?: string;
  accountId?: string;
  creditNoteTotal?: number;
  /** The lines as first ordered: use `linesOf`. */
  originalOrderList?: SupplyItem[];
  deliveryHistory?: SupplyDelivery[];
  /** By product id, counts that add up to what is still to be delivered: use `outstandingUnits`. */
  outstandingItems?: Record<string, Record<string, number>>;
  cancelReason?: string;
}

/**
 * Goods returned to a supplier. `paymentType` is "credit" if a credit note is requested, otherwise "none".
 */
export interface SupplyReturn extends SupplierRecord {
  returnList: SupplyItem[];
}

/** A record in this feature's lists, details and documents. */
export type OrderRecord = Supply | SupplyReturn;

/** One recorded delivery of a supply. */
export interface SupplyDelivery {
  id?: string;
  deliveredAt: string;
  /** The name of the user who recorded it. */
  deliveredBy: string;
  facilityId?: string;
  items: { productId: string; facilityId: string; quantity: number }[];
}

/** The quantity of one product that was delivered to one facility. */
export interface DeliveredItem {
  productId: string;
  productName: string;
  facilityId: string;
  /** In base units. */
  quantity: number;
  displayQuantity: number;
  displayUnit: string;
  baseUnit: string;
  costPrice: number;
  sellingPrice: number;
}

/** A supplier's credit note that was used for a new supply. */
export interface AppliedCreditNote {
  creditNoteId: string;
  appliedAmount: number;
}

/** Whether a supply can be cancelled, and the options for the money that was paid. */
export interface CancelEligibility {
  /** Missing if the service doesn't say it. */
  cancellable?: boolean;
  totalAmount: number;
  hasPayment: boolean;
  paidAmount: number;
  isCreditPayment: boolean;
  availableOptions: { createCreditNote: boolean; refundToAccount: boolean };
}

/** What happens to the money paid for a cancelled supply. Without either option, the supplier keeps it. */
export interface Settlement {
  createCreditNote?: true;
  refundToAccount?: true;
}

/** Parses a supply from the service. Tolerates missing fields and numbers sent as text. */
export function readSupply(value: unknown): Supply {
  const record = readRecord(value);
  return keepReceived(value, {
    ...readSupplierRecord(record),
    orderList: readItems(record.orderList),
    accountNumber: readText(record.accountNumber) || undefined,
    accountId: readText(record.accountId) || undefined,
    creditNoteTotal: readOptionalNumber(record.creditNoteTotal),
    originalOrderList: record.originalOrderList ? readItems(record.originalOrderList) : undefined,
    deliveryHistory: record.deliveryHistory ? readList(record.deliveryHistory).map(readDelivery) : undefined,
    outstandingItems: record.outstandingItems
      ? readValues(record.outstandingItems, (counts) => readValues(counts, safeNumber))
      : undefined,
    cancelReason: readText(record.cancelReason) || undefined,
  });
}

/** Like `readSupply`, for a return. */
export function readSupplyReturn(value: unknown): SupplyReturn {
  const record = readRecord(value);
  return keepReceived(value, { ...readSupplierRecord(record), returnList: readItems(record.returnList) });
}

export function readCancelEligibility(value: unknown): CancelEligibility {
  const record = readRecord(value);
  const options = readRecord(record.availableOptions);
  return {
    cancellable: readFlag(record.cancellable),
    totalAmount: safeNumber(record.totalAmount),
    hasPayment: readFlag(record.hasPayment) ?? false,
    paidAmount: safeNumber(record.paidAmount),
    isCreditPayment: readFlag(record.isCreditPayment) ?? false,
    availableOptions: {
      createCreditNote: readFlag(options.createCreditNote) ?? false,
      refundToAccount: readFlag(options.refundToAccount) ?? false,
    },
  };
}

function readSupplierRecord(record: Record<string, unknown>): SupplierRecord {
  return {
    id: readText(record.id),
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId) || undefined,
    description: readText(record.description),
    totalAmount: safeNumber(record.totalAmount),
    fName: readText(record.fName),
    lName: readText(record.lName),
    timeStamp: readText(record.timeStamp) || readText(record.createdAt),
    supplierId: readText(record.supplierId),
    suppliedBy: readText(record.suppliedBy) || readText(record.supplierName),
    paymentType: readText(record.paymentType),
    status: readText(record.status),
    amount: readOptionalNumber(record.amount),
    facilityId: readText(record.facilityId) || undefined,
  };
}

const readItems = (value: unknown) => readList(value).map(readItem);

function readItem(value: unknown): SupplyItem {
  const product = readRecord(readRecord(value).product);
  return {
    product: {
      id: readText(product.id),
      name: readText(product.name),
      quantity: safeNumber(product.quantity),
      costPrice: safeNumber(product.costPrice),
      sellingPrice: safeNumber(product.sellingPrice),
      currentStock: readOptionalNumber(product.currentStock),
      displayQuantity: safeNumber(product.displayQuantity),
      displayUnit: readText(product.displayUnit),
      packagingUnit: readText(product.packagingUnit) || 'carton',
      unitType: readText(product.unitType) || 'simple',
      unitsPerPackaging: safeNumber(product.unitsPerPackaging) || 1,
      baseUnit: readText(product.baseUnit) || 'piece',
      allowFractionalQuantity: readFlag(product.allowFractionalQuantity),
    },
  };
}

function readDelivery(value: unknown): SupplyDelivery {
  const record = readRecord(value);
  return {
    id: readText(record.id) || undefined,
    deliveredAt: readText(record.deliveredAt),
    deliveredBy: readText(record.deliveredBy),
    facilityId: readText(record.facilityId) || undefined,
    items: readList(record.items)
      .map(readRecord)
      .map((item) => ({
        productId: readText(item.productId),
        facilityId: readText(item.facilityId),
        quantity: safeNumber(item.quantity),
      })),
  };
}

function readValues<T>(value: unknown, readValue: (value: unknown) => T): Record<string, T> {
  return Object.fromEntries(Object.entries(readRecord(value)).map(([key, one]) => [key, readValue(one)]));
}
