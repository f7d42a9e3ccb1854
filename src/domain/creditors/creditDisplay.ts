import { readSplitPayment } from '@/domain/sales/sale';
import { shownLines } from '@/domain/shared/shownLines';
import { toCents } from '@/utils/values/money';
import { formatNumber, safeNumber } from '@/utils/values/numbers';
import { isRecord, readList, readRecord, readText } from '@/utils/values/records';
import { type CreditRecord, creditKindOf } from './creditRecord';

/** One line of a debt: a product, a service, or an amount entered by hand. */
export interface CreditItemLine {
  name: string;
  quantity: number;
  unitPrice: number;
  lineTotal: number;
  // Empty or 0, except for products.
  wholesalePrice: number;
  barcode: string;
  batchNumber: string;
  packagingUnit: string;
  facilityName: string;
  /** The quantity as it was entered, with its unit. */
  displayQuantity: number;
  displayUnit: string;
}

export interface CreditSplitLine {
  /** The payment type as the service wrote it. */
  label: string;
  account: string;
  amount: number;
  timestamp: string;
}

export type CreditDisplayRecord = ReturnType<typeof normalizeCreditor>;

/** The records in a list, or in its JSON text. Other entries are skipped. */
export function parseItems(value: unknown): Record<string, unknown>[] {
  return readList(value).filter(isRecord);
}

export function parseSplitPayments(value: unknown): CreditSplitLine[] {
  return parseItems(value)
    .map(readSplitPayment)
    .map(({ type, accountNumber, accountId, amount, timestamp }) => ({
      label: type || 'Payment',
      account: accountNumber || accountId,
      amount,
      timestamp,
    }));
}

/** An entry's values. Those of the product's snapshot take precedence over the entry's own fields. */
function readEntry(entry: Record<string, unknown>) {
  const product = readRecord(entry.product);
  return {
    name: readText(product.name) || readText(entry.name),
    quantity: safeNumber(product.quantity ?? entry.quantity ?? entry.duration),
    unitPrice: safeNumber(product.sellingPrice ?? entry.price),
    wholesalePrice: safeNumber(product.wholesalePrice),
    barcode: readText(product.barcode),
    batchNumber: readText(product.batchNumber),
    packagingUnit: readText(product.packagingUnit),
    facilityName: readText(entry.facilityName),
    displayQuantity: safeNumber(product.displayQuantity),
    displayUnit: readText(product.displayUnit),
  };
}

function linesOf(record: CreditRecord, read: typeof readEntry): CreditItemLine[] {
  const { tax, discount, totalAmount: total } = record;
  const amountOf = ({ quantity, unitPrice }: ReturnType<typeof readEntry>) => quantity * unitPrice;
  return shownLines(parseItems(record.items).map(read), amountOf, { tax, discount, total }).lines;
}

function itemLine(entry: Record<string, unknown>, isManual: boolean) {
  const line = readEntry(entry);
  return {
    ...line,
    name: readText(entry.description) || line.name || 'Unknown item',
    quantity: isManual ? 1 : line.quantity || 1,
    unitPrice: isManual ? safeNumber(entry.amount) : line.unitPrice,
    facilityName: line.facilityName || readText(entry.facilityId),
  };
}

/** The lines for the view of a customer's debts. A missing quantity is 0 there, not 1. */
export function plainItemLines(record: CreditRecord): CreditItemLine[] {
  return linesOf(record, (entry) => {
    const line = readEntry(entry);
    return { ...line, name: line.name || 'Unnamed item' };
  });
}

/**
 * Calculated in cents: the total may have fractions of a cent that the debt lacks, which could make the
 * result negative.
 */
export const paidOf = (record: CreditRecord) =>
  (toCents(record.totalAmount) - toCents(record.outstandingAmount)) / 100;

const KIND_TEXTS = {
  manual: { type: 'Manual Adjustment', short: 'Manual', itemsTitle: 'Debt Details' },
  sales: { type: 'Sale', short: 'Sale', itemsTitle: 'Items Sold' },
  services: { type: 'Service', short: 'Service', itemsTitle: 'Services Rendered' },
  purchase: { type: 'Purchase', short: 'Unknown', itemsTitle: 'Items' },
  unknown: { type: 'Unknown', short: 'Unknown', itemsTitle: 'Items' },
};

const textsOf = (record: CreditRecord) => KIND_TEXTS[creditKindOf(record) ?? 'unknown'];

/** The kind of a debt in one word, for lists. */
export const kindLabel = (record: CreditRecord) => textsOf(record).short;

/** A debt as its details and the documents show it. */
export function normalizeCreditor(record: CreditRecord) {
  const { type, itemsTitle } = textsOf(record);
  const isManual = record.source.includes('manual');
  return {
    type,
    itemsTitle,
    isManual,
    isSales: record.source.includes('sales'),
    isServices: record.source.includes('services'),
    items: linesOf(record, (entry) => itemLine(entry, isManual)),
    splits: parseSplitPayments(record.splitPayments),
    paidAmount: paidOf(record),
    hasTax: record.tax > 0,
    hasDiscount: record.discount > 0,
  };
}

type Traced = Pick<CreditItemLine, 'barcode' | 'batchNumber' | 'packagingUnit' | 'facilityName'>;

/** Details that identify a line's goods; empty texts for unknown ones. */
export function tracingFacts({ barcode, batchNumber, packagingUnit, facilityName }: Traced): string[] {
  return [
    barcode && `Barcode: ${barcode}`,
    batchNumber && `Batch: ${batchNumber}`,
    packagingUnit && `Unit: ${packagingUnit}`,
    facilityName && `Facility: ${facilityName}`,
  ];
}

/** The quantity as it was entered; empty if unknown. */
export function displayText({ displayQuantity, displayUnit }: CreditItemLine): string {
  return displayQuantity ? `Disp: ${formatNumber(displayQuantity)} ${displayUnit}`.trim() : '';
}
