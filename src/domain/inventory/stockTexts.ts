import type { Facility } from '@/domain/facilities/facility';
import { formatQuantity, unitsOf } from '@/domain/products/productStock';
import type { MeasuredProduct } from '@/utils/units/units';
import { alsoAs, capitalize } from '@/utils/values/texts';
import type { InventoryHistoryEntry, StockTransactionType } from './inventoryHistory';

/** Quantities in packs are followed by the total count: "2 cartons and 1 piece (25 pieces)". */
export function formatStockDisplay(product: MeasuredProduct, quantity: number): string {
  return alsoAs(formatQuantity(product, quantity), formatQuantity({ baseUnit: product.baseUnit }, quantity));
}

/** Whether there are packs depends only on the entry; units that it lacks come from the product. */
export function formatHistoryQuantity(
  product: MeasuredProduct,
  entry: InventoryHistoryEntry,
  quantity = 0,
): string {
  const units = {
    unitType: entry.unitType,
    baseUnit: entry.baseUnit || product.baseUnit,
    packagingUnit: entry.packagingUnit || product.packagingUnit,
    unitsPerPackaging: entry.unitsPerPackaging || product.unitsPerPackaging,
  };
  return formatStockDisplay(units, quantity);
}

const LABELS = new Map([
  ['stock_adjustment', 'Stock Adjustment'],
  ['transfer_in', 'Transfer In'],
  ['transfer_out', 'Transfer Out'],
]);

export function transactionTypeLabel(type: StockTransactionType): string {
  return LABELS.get(type) ?? (capitalize(type) || 'Unknown');
}

/** Explains a movement in one line. Quantities are in packs if the product has a pack size. */
export function getTransactionInsight(entry: InventoryHistoryEntry, product: MeasuredProduct): string {
  const { incomingQty, outgoingQty } = entry;
  const formatQty = (quantity: number) =>
    formatStockDisplay({ ...unitsOf(product), unitType: 'packaged' }, quantity);
  const change = incomingQty - outgoingQty;
  switch (entry.transactionType) {
    case 'supply':
      return `Stock increased by ${formatQty(incomingQty)} from supplier`;
    case 'sale':
      return `${formatQty(outgoingQty)} sold to customer`;
    case 'return':
      return `Customer returned ${formatQty(incomingQty)}`;
    case 'damaged':
      return `${formatQty(outgoingQty)} marked as damaged/lost`;
    case 'stock_adjustment':
      return `Stock adjusted ${change > 0 ? 'up' : 'down'} by ${formatQty(Math.abs(change))}`;
    case 'transfer_in':
      return `Received ${formatQty(incomingQty)} from another facility`;
    case 'transfer_out':
      return `Sent ${formatQty(outgoingQty)} to another facility`;
    default:
      return 'Transaction recorded';
  }
}

/** Returns the id if the facility isn't in the list. */
export function facilityName(facilityId: string, facilities: readonly Facility[]): string {
  return facilities.find(({ id }) => id === facilityId)?.name ?? facilityId;
}

/** The other end of a transfer; empty for any other movement. */
export function getTransferDetails(entry: InventoryHistoryEntry, facilities: readonly Facility[]): string {
  const { transactionType: type, transferFromFacilityId: from, transferToFacilityId: to } = entry;
  if (type === 'transfer_in' && from) return `From: ${facilityName(from, facilities)}`;
  return type === 'transfer_out' && to ? `To: ${facilityName(to, facilities)}` : '';
}
