import { safeNumber } from '@/utils/values/numbers';
import { type OrOther, readRecord, readText } from '@/utils/values/records';
import { capitalize } from '@/utils/values/texts';

export type TransferStatus = OrOther<'pending' | 'completed' | 'cancelled'>;

/**
 * A transfer of one product between two facilities of a place. Stock only moves on completion. Missing texts
 * are empty, missing numbers 0.
 */
export type StockTransfer = ReturnType<typeof readStockTransfer>;

/** The request for one transfer. */
export interface StockTransferRequest {
  fromFacilityId: string;
  toFacilityId: string;
  productId: string;
  /** In base units, as is `displayQuantity`. */
  quantity: number;
  displayQuantity: number;
  displayUnit: string;
  batchNumber: string;
  notes: string;
  initiatedBy: string;
}

/** A list creates one transfer per element, or none if one of them fails. */
export type TransferPayload = StockTransferRequest | StockTransferRequest[];

export interface TransferFilters {
  /** "all" or empty for every status. */
  status?: string;
  fromFacilityId?: string;
  toFacilityId?: string;
  productId?: string;
  startDate?: string;
  endDate?: string;
  initiatedBy?: string;
  unitType?: string;
}

export function readStockTransfer(value: unknown) {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    status: readText(record.status) as TransferStatus,
    fromFacilityId: readText(record.fromFacilityId),
    fromFacilityName: readText(record.fromFacilityName),
    toFacilityId: readText(record.toFacilityId),
    toFacilityName: readText(record.toFacilityName),
    productId: readText(record.productId),
    productName: readText(record.productName),
    /** In base units. */
    quantity: safeNumber(record.quantity),
    displayQuantity: safeNumber(record.displayQuantity),
    displayUnit: readText(record.displayUnit),
    /** The quantity as formatted by the service. */
    displayBreakdown: { displayString: readText(readRecord(record.displayBreakdown).displayString) },
    batchNumber: readText(record.batchNumber),
    wholesalePrice: safeNumber(record.wholesalePrice),
    notes: readText(record.notes),
    initiatedBy: readText(record.initiatedBy),
    initiatedByName: readText(record.initiatedByName),
    approvedByName: readText(record.approvedByName),
    transferDate: readText(record.transferDate),
    createdAt: readText(record.createdAt),
    completedAt: readText(record.completedAt),
    /** For cancelled transfers, the time of the cancellation. */
    updatedAt: readText(record.updatedAt),
  };
}

/** The quantity as formatted by the service, or else as entered, or else as a number with the given unit. */
export function getDisplayQuantity(transfer: StockTransfer, lastResort: 'units' | 'pieces' | ''): string {
  const { displayBreakdown, displayQuantity, displayUnit, quantity } = transfer;
  if (displayBreakdown.displayString) return displayBreakdown.displayString;
  return displayQuantity
    ? `${displayQuantity} ${displayUnit || 'units'}`
    : `${quantity} ${lastResort}`.trim();
}

export const transferStatusLabel = (status: TransferStatus) => capitalize(status);

export const initiatorOf = (transfer: StockTransfer) => transfer.initiatedByName || transfer.initiatedBy;

export interface TransferEvent {
  title: string;
  /** The status after this event. */
  status: TransferStatus;
  /** ISO date and time. */
  at: string;
  by: string;
}

/** The events of a transfer, oldest first. */
export function timelineOf(transfer: StockTransfer): TransferEvent[] {
  const { status, createdAt, completedAt, updatedAt, approvedByName } = transfer;
  const events: TransferEvent[] = [
    { title: 'Transfer Created', status: 'pending', at: createdAt, by: initiatorOf(transfer) },
  ];
  if (completedAt)
    events.push({ title: 'Transfer Completed', status: 'completed', at: completedAt, by: approvedByName });
  if (status === 'cancelled') events.push({ title: 'Transfer Cancelled', status, at: updatedAt, by: '' });
  return events;
}
