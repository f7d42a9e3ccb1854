/*
 * Flattens one raw product record into a row of a stock list. Names, prices and packaging come
 * from the parsed product, while the quantity and amount totals are read straight from the same
 * record. Stock is added up from the facility breakdown first, because the status is chosen by
 * comparing that sum with the reorder level. The row type is inferred from the mapper, so changing
 * a field there changes the type for its users.
 */
import { readProduct } from '@/domain/products/product';
import { SHOWN_THRESHOLD } from '@/domain/products/productStock';
import { readOptionalNumber, safeNumber, sumOf } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';

/** A product as a row in a facility's stock list. Quantities are in base units. */
export type FacilityInventoryItem = ReturnType<typeof mapProductToInventory>;

/** @param facilityId the facility by which the list was filtered, if any */
export function mapProductToInventory(value: unknown, facilityId?: string) {
  const record = readRecord(value);
  const product = readProduct(record);
  const { facilityBreakdown } = product;
  // Adds up the whole breakdown even when `facilityId` is given, since that argument is merely
  // copied into the row. Quantities of 4 and 6 give 10.
  const currentStock = sumOf(Object.values(facilityBreakdown), ({ quantity }) => quantity);
  // A threshold of 0 also falls back to SHOWN_THRESHOLD because of `||`. The status comparison
  // includes the level itself: at a level of 10, a stock of 10 is low and 11 is not.
  const reorderLevel = product.lowStockThreshold || SHOWN_THRESHOLD;
  return {
    id: product.id,
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId),
    supplierId: readText(record.supplierId),
    supplier: record.supplier || '',
    productId: product.id,
    productName: product.name,
    totalIncomingQty: safeNumber(record.totalIncomingQty),
    totalOutgoingQty: safeNumber(record.totalOutgoingQty),
    openingQty: safeNumber(record.openingQty),
    closingQty: safeNumber(record.closingQty),
    unitCostPrice: product.costPrice,
    unitSellingPrice: product.sellingPrice,
    unitWholesalePrice: product.wholesalePrice,
    totalCostPrice: safeNumber(record.amountCP),
    totalSellingPrice: safeNumber(record.amountSP),
    totalWholesalePrice: safeNumber(record.amountWP),
    currentStock,
    barcode: product.barcode,
    reorderLevel,
    lastUpdated: readText(record.updatedAt) || readText(record.createdAt),
    packagingUnit: product.packagingUnit || 'piece',
    unitsPerPackaging: product.unitsPerPackaging || 1,
    totalValue: safeNumber(record.amountSP),
    stockStatus: currentStock <= reorderLevel ? 'Low Stock' : 'In Stock',
    turnoverRate: '0.00',
    facilityBreakdown,
    facilityId,
    batchNumber: product.batchNumber,
    expirationDate: product.expirationDate,
    unitType: product.unitType,
    piecesPerCarton: readOptionalNumber(record.piecesPerCarton),
    allowFractionalQuantity: product.allowFractionalQuantity,
    displayQuantity: record.displayQuantity,
    displayUnit: record.displayUnit,
    displayBreakdown: record.displayBreakdown,
  };
}
