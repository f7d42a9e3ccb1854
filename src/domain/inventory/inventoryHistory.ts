import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { type OrOther, readRecord, readText } from '@/utils/values/records';
import { readUnits } from './inventoryReport';

/** The kind of record that changed the stock. */
export type StockTransactionType = OrOther<
  | 'supply'
  | 'sale'
  | 'return'
  | 'sales return'
  | 'resupplied'
  | 'damaged'
  | 'promo'
  | 'stock_adjustment'
  | 'transfer_in'
  | 'transfer_out'
>;

/** A stock movement of one product in one facility, in base units. */
export type InventoryHistoryEntry = ReturnType<typeof readInventoryHistoryEntry>;

export function readInventoryHistoryEntry(value: unknown) {
  const record = readRecord(value);
  const units = readUnits(record);
  const incomingQty = safeNumber(record.incomingQty);
  const outgoingQty = safeNumber(record.outgoingQty);
  return {
    id: readText(record.id),
    createdAt: readText(record.createdAt),
    transactionType: readText(record.transactionType) as StockTransactionType,
    facilityId: readText(record.facilityId),
    transferFromFacilityId: readText(record.transferFromFacilityId),
    transferToFacilityId: readText(record.transferToFacilityId),
    /** The stock over all facilities before the movement, as `closingQty` is after it. */
    openingQty: readOptionalNumber(record.openingQty),
    incomingQty,
    outgoingQty,
    closingQty: readOptionalNumber(record.closingQty),
    initiatedBy: readText(record.initiatedBy),
    description: readText(record.description),
    ...units,
    displayQuantity: incomingQty || outgoingQty,
    displayUnit: readText(record.displayUnit) || units.unitOfMeasure || 'piece',
  };
}
