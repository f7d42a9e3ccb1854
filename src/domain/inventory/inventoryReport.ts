import type { Product } from '@/domain/products/product';
import { totalStock } from '@/domain/products/productStock';
import { pluralMap, singularMap } from '@/utils/units/unitNames';
import { exact, formatFixed, readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readFlag, readRecord, readText } from '@/utils/values/records';

/**
 * One product in the stock report of a period. Quantities are in base units, prices per base unit. Missing
 * texts are empty, missing numbers 0.
 */
export type InventoryReportItem = ReturnType<typeof readInventoryReportItem>;

/** The unit fields that report rows and movements share. */
export function readUnits(record: Record<string, unknown>) {
  return {
    unitType: readText(record.unitType),
    unitsPerPackaging: safeNumber(record.unitsPerPackaging),
    baseUnit: readText(record.baseUnit),
    packagingUnit: readText(record.packagingUnit),
    unitOfMeasure: readText(record.unitOfMeasure),
  };
}

export function readInventoryReportItem(value: unknown) {
  const record = readRecord(value);
  const units = readUnits(record);
  const productId = readText(record.productId);
  const currentStock = safeNumber(record.currentStock);
  const piecesPerCarton = readOptionalNumber(record.piecesPerCarton);
  const allowFractionalQuantity = readFlag(record.allowFractionalQuantity) ?? false;
  return {
    /** The product's id, since rows have none of their own. */
    id: productId,
    productId,
    productName: readText(record.productName),
    /** The stock now, not at the end of the period. */
    currentStock,
    /** Whether the service sent a stock figure. */
    isCounted: readOptionalNumber(record.currentStock) !== undefined,
    openingQty: safeNumber(record.openingQty),
    closingQty: safeNumber(record.closingQty),
    totalIncomingQty: safeNumber(record.totalIncomingQty),
    totalOutgoingQty: safeNumber(record.totalOutgoingQty),
    unitCostPrice: safeNumber(record.unitCostPrice),
    unitSellingPrice: safeNumber(record.unitSellingPrice),
    unitWholesalePrice: safeNumber(record.unitWholesalePrice),
    ...units,
    lowStockThreshold: safeNumber(record.lowStockThreshold),
    lastUpdated: readText(record.lastUpdated),
    allowFractionalQuantity,
    piecesPerCarton,
    displayQuantity: formatDisplayQuantity(
      currentStock,
      units.unitType,
      piecesPerCarton,
      allowFractionalQuantity,
      units.unitOfMeasure,
    ),
  };
}

/** A row with the product's current stock and prices. The figures of the period stay unchanged. */
export function withNewestProduct(row: InventoryReportItem, product: Product): InventoryReportItem {
  return {
    ...row,
    currentStock: totalStock(product),
    isCounted: true,
    unitCostPrice: product.costPrice,
    unitSellingPrice: product.sellingPrice,
    unitWholesalePrice: product.wholesalePrice,
    unitType: product.unitType,
    unitsPerPackaging: product.unitsPerPackaging,
    baseUnit: product.baseUnit,
    packagingUnit: product.packagingUnit,
    lowStockThreshold: product.lowStockThreshold ?? 0,
  };
}

/** The short text in `displayQuantity`: "2 Boxes 6 pcs". Screens and documents use `formatQuantity`. */
export function formatDisplayQuantity(
  quantity: number,
  unitType: string,
  perPack = 0,
  allowsFractions = false,
  unitKey = '',
): string {
  if (unitType !== 'packaged' || !perPack)
    return `${allowsFractions ? formatFixed(quantity, 2) : quantity} pcs`;
  const packs = Math.floor(quantity / perPack);
  const rest = exact(quantity % perPack);
  if (packs === 0) return `${rest} pcs`;
  return `${packs} ${packageName(packs, unitKey)}${rest === 0 ? '' : ` ${rest} pcs`}`;
}

function packageName(count: number, key: string): string {
  if (!key || key === 'unit') return count === 1 ? 'carton' : 'cartons';
  return count === 1 ? (singularMap.get(key)?.toLowerCase() ?? key) : (pluralMap.get(key) ?? `${key}s`);
}

/** In this report, stock counts as low up to this number, whatever the product's own threshold. */
const LOW_STOCK = 5;

export const isLowInReport = ({ currentStock }: InventoryReportItem) => currentStock <= LOW_STOCK;

/** The number of rows with low stock. Rows without a stock figure have 0, but may not be low. */
export const countLowInReport = (rows: readonly InventoryReportItem[]) =>
  rows.filter((row) => row.isCounted && isLowInReport(row)).length;
