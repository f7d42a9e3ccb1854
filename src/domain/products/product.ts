import { readDay } from '@/utils/values/dates';
import { exact, readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readFlag, readRecord, readText } from '@/utils/values/records';

/**
 * A product of the catalogue. Quantities are in base units, prices per base unit. Missing texts are empty and
 * missing numbers 0, except in optional fields.
 */
export interface Product {
  id: string;
  name: string;
  /** A list of names, or one text in older records: use `categoryNames`. */
  categories: string | string[];
  costPrice: number;
  sellingPrice: number;
  wholesalePrice: number;
  barcode: string;
  sku: string;
  batchNumber: string;
  /** A calendar day, "YYYY-MM-DD". */
  expirationDate: string;
  baseUnit: string;
  packagingUnit: string;
  unitType: 'simple' | 'packaged';
  unitsPerPackaging: number;
  allowFractionalQuantity: boolean;
  lowStockThreshold?: number;
  /** By facility id. */
  facilityBreakdown: Record<string, FacilityStock>;
  totalQuantity?: number;
  /** Used if `totalQuantity` is missing: see `totalStock`. */
  quantity: number;
  isDeleted: boolean;
  /** ISO date and time. */
  deletedAt: string;
  /** The URL of the picture. */
  productImage: string;
}

/** The stock of one product in one facility. */
export interface FacilityStock {
  facilityId: string;
  facilityName: string;
  /** Words joined by underscores. */
  facilityType: string;
  quantity: number;
  /** The quantity as formatted by the service. */
  displayBreakdown: { displayString: string };
  batchNumber: string;
  /** A calendar day, "YYYY-MM-DD". */
  expirationDate: string;
  location_details: string;
  unitCost: number;
  unitPrice: number;
  unitWholesalePrice: number;
  reorderLevel: number;
}

/** One recorded change of a product's prices. */
export interface PriceHistoryEntry {
  id: string;
  /** ISO date and time. */
  createdAt: string;
  /** Words joined by underscores. */
  changeType: string;
  oldCostPrice: number;
  newCostPrice: number;
  oldSellingPrice: number;
  newSellingPrice: number;
  oldWholesalePrice: number;
  newWholesalePrice: number;
  /** Empty when the system made the change. */
  changedBy: string;
  comment: string;
}

/** The request to create or change a product. Fields without a value are omitted, which clears them. */
export interface ProductInput {
  name: string;
  categories: string[];
  costPrice: number;
  sellingPrice: number;
  wholesalePrice?: number;
  barcode?: string;
  batchNumber?: string;
  baseUnit: string;
  packagingUnit?: string;
  unitType: 'simple' | 'packaged';
  unitsPerPackaging?: number;
  lowStockThreshold?: number;
  allowFractionalQuantity: boolean;
  facilityQuantities?: FacilityQuantity[];
  /** Midnight in UTC of the expiry day. */
  expirationDate?: Date;
  /** A file from the browser or from the phone's file system. */
  productImage?: Blob;
}

/** The stock that a `ProductInput` places in one facility. */
export interface FacilityQuantity {
  facilityId: string;
  quantity: number;
  batchNumber?: string;
  /** A calendar day, "YYYY-MM-DD". */
  expirationDate?: string;
  displayUnit: 'unit' | 'mixed';
  unitCost: number;
  unitPrice: number;
  unitWholesalePrice?: number;
}

/** What a product may lack. The type depends on the packaging if it is missing. */
export const OPTIONAL_FIELDS: readonly (keyof Product)[] = [
  'wholesalePrice',
  'barcode',
  'batchNumber',
  'expirationDate',
  'packagingUnit',
  'unitType',
  'unitsPerPackaging',
  'allowFractionalQuantity',
  'lowStockThreshold',
];

/** Parses a product from the service. Tolerates missing fields and numbers sent as text. */
export function readProduct(value: unknown): Product {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    name: readText(record.name),
    categories: Array.isArray(record.categories)
      ? record.categories.map(readText)
      : readText(record.categories),
    costPrice: safeNumber(record.costPrice),
    sellingPrice: safeNumber(record.sellingPrice),
    wholesalePrice: safeNumber(record.wholesalePrice),
    barcode: readText(record.barcode),
    sku: readText(record.sku),
    batchNumber: readText(record.batchNumber),
    expirationDate: readDay(record.expirationDate),
    baseUnit: readText(record.baseUnit),
    packagingUnit: readText(record.packagingUnit),
    unitType: readUnitType(record),
    unitsPerPackaging: safeNumber(record.unitsPerPackaging),
    allowFractionalQuantity: readFlag(record.allowFractionalQuantity) ?? false,
    lowStockThreshold: readOptionalNumber(record.lowStockThreshold),
    facilityBreakdown: readFacilityBreakdown(record.facilityBreakdown),
    totalQuantity: readOptionalNumber(record.totalQuantity),
    quantity: safeNumber(record.quantity),
    isDeleted: readFlag(record.isDeleted) ?? false,
    deletedAt: readText(record.deletedAt),
    productImage: readText(record.productImage),
  };
}

/** Products without a type count as packaged if they have a pack of several units. */
function readUnitType({ unitType, packagingUnit, unitsPerPackaging }: Record<string, unknown>) {
  const pack = readText(packagingUnit) || 'unit';
  const hasPacks = readText(unitType)
    ? unitType === 'packaged'
    : pack !== 'unit' && safeNumber(unitsPerPackaging) > 1;
  return hasPacks ? 'packaged' : 'simple';
}

export function readFacilityStock(value: unknown): FacilityStock {
  const record = readRecord(value);
  return {
    facilityId: readText(record.facilityId),
    facilityName: readText(record.facilityName),
    facilityType: readText(record.facilityType),
    quantity: exact(safeNumber(record.quantity)),
    displayBreakdown: { displayString: readText(readRecord(record.displayBreakdown).displayString) },
    batchNumber: readText(record.batchNumber),
    expirationDate: readDay(record.expirationDate),
    location_details: readText(record.location_details),
    unitCost: safeNumber(record.unitCost),
    unitPrice: safeNumber(record.unitPrice),
    unitWholesalePrice: safeNumber(record.unitWholesalePrice),
    reorderLevel: safeNumber(record.reorderLevel),
  };
}

export function readPriceHistoryEntry(value: unknown): PriceHistoryEntry {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    createdAt: readText(record.createdAt),
    changeType: readText(record.changeType),
    oldCostPrice: safeNumber(record.oldCostPrice),
    newCostPrice: safeNumber(record.newCostPrice),
    oldSellingPrice: safeNumber(record.oldSellingPrice),
    newSellingPrice: safeNumber(record.newSellingPrice),
    oldWholesalePrice: safeNumber(record.oldWholesalePrice),
    newWholesalePrice: safeNumber(record.newWholesalePrice),
    changedBy: readText(record.changedBy),
    comment: readText(record.comment),
  };
}

function readFacilityBreakdown(value: unknown): Product['facilityBreakdown'] {
  const entries = Object.entries(readRecord(value)).map(([facilityId, entry]) => {
    const stock = readFacilityStock(entry);
    const facilityName = stock.facilityName || facilityId.slice(0, 8);
    return [facilityId, { ...stock, facilityId, facilityName, facilityType: stock.facilityType || 'store' }];
  });
  return Object.fromEntries(entries);
}
