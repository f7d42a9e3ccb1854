import { readSplitPayment, type SplitPayment } from '@/domain/sales/sale';
import { exceeds } from '@/utils/values/money';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';

export const CREDIT_STATUSES = ['paid', 'partial', 'credit', 'pending payment'] as const;

/** The status of something of which so much has been paid, and so much is still owed. */
export function creditStatus(paid: number, owed: number) {
  if (!exceeds(owed, 0)) return 'paid';
  return exceeds(paid, 0) ? 'partial' : 'credit';
}

/** One debt of a customer. Missing texts are empty, missing amounts 0. */
export interface CreditRecord {
  /** The id of the sale, the rendered service or the adjustment. */
  id: string;
  /** A unique key for lists, since a sale and a service may share an id. */
  key: string;
  /** Such as "sales", "rendered_services" or "sub_location_manual_adjustment": see `creditKindOf`. */
  source: string;
  /** Empty for the main location. */
  subLocationId: string;
  customerId: string;
  customerFName: string;
  customerLName: string;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  totalAmount: number;
  paidAmount?: number;
  outstandingAmount: number;
  tax: number;
  discount: number;
  paymentType: string;
  accountId: string;
  accountNumber: string;
  /** One of `CREDIT_STATUSES`, as a rule. */
  status: string;
  /** The lines, as JSON text. */
  items: string;
  splitPayments: SplitPayment[];
  description: string;
  comment: string;
  timeStamp: string;
  createdAt: string;
  // Only for manual credit.
  reason: string;
  adjustmentType: string;
  adjustedBy: string;
  referenceNumber: string;
  notes: string;
}

/** The debts of one customer, summed up. */
export interface AggregatedCreditor {
  /** The customer's id, which is the row's key in lists. */
  id: string;
  customerId: string;
  customerFName: string;
  customerLName: string;
  totalOriginalAmount: number;
  totalPaidAmount: number;
  totalOutstanding: number;
  recordCount: number;
  lastTransactionDate: string;
  records: CreditRecord[];
}

/** A value as JSON text. JSON text stays unchanged; anything but texts and objects becomes an empty list. */
export function ensureValidJsonString(value: unknown): string {
  if (typeof value !== 'string') return typeof value === 'object' && value ? JSON.stringify(value) : '[]';
  try {
    JSON.parse(value);
    return value;
  } catch {
    return JSON.stringify(value);
  }
}

/** Parses a debt from the service or from a screen. Tolerates missing fields and numbers sent as text. */
export function cleanCreditorData(value: unknown): CreditRecord {
  const record = readRecord(value);
  const id = readText(record.id);
  const source = readText(record.source);
  return {
    id,
    key: `${creditKindOf({ source })} ${id}`,
    source,
    subLocationId: readText(record.subLocationId),
    customerId: readText(record.customerId),
    customerFName: readText(record.customerFName),
    customerLName: readText(record.customerLName),
    fName: readText(record.fName),
    lName: readText(record.lName),
    totalAmount: safeNumber(record.totalAmount),
    paidAmount: readOptionalNumber(record.paidAmount),
    outstandingAmount: safeNumber(record.outstandingAmount),
    tax: safeNumber(record.tax),
    discount: safeNumber(record.discount),
    paymentType: readText(record.paymentType),
    accountId: readText(record.accountId),
    accountNumber: readText(record.accountNumber),
    status: readText(record.status),
    items: ensureValidJsonString(record.items),
    splitPayments: readList(record.splitPayments).map(readSplitPayment),
    description: readText(record.description),
    comment: readText(record.comment),
    timeStamp: readText(record.timeStamp),
    createdAt: readText(record.createdAt),
    reason: readText(record.reason),
    adjustmentType: readText(record.adjustmentType),
    adjustedBy: readText(record.adjustedBy),
    referenceNumber: readText(record.referenceNumber),
    notes: readText(record.notes),
  };
}

export function readAggregatedCreditor(value: unknown): AggregatedCreditor {
  const record = readRecord(value);
  return {
    id: readText(record.customerId),
    customerId: readText(record.customerId),
    customerFName: readText(record.customerFName),
    customerLName: readText(record.customerLName),
    totalOriginalAmount: safeNumber(record.totalOriginalAmount),
    totalPaidAmount: safeNumber(record.totalPaidAmount),
    totalOutstanding: safeNumber(record.totalOutstanding),
    recordCount: safeNumber(record.recordCount),
    lastTransactionDate: readText(record.lastTransactionDate),
    records: readList(record.records).map(cleanCreditorData),
  };
}

const KINDS = ['manual', 'sales', 'services', 'purchase'] as const;

export type CreditKind = (typeof KINDS)[number];

/** Where a debt comes from: the first of the known words that its source contains. */
export function creditKindOf({ source }: Pick<CreditRecord, 'source'>): CreditKind | undefined {
  return KINDS.find((kind) => source.includes(kind));
}

/** The payment is expected, but not owed: it was never booked on the debt account. */
export const isPendingPayment = ({ status }: { status: string }) =>
  status.toLowerCase() === 'pending payment';

interface Dated {
  id: string;
  timeStamp: string;
  createdAt: string;
}

/** When a record was made, in milliseconds; 0 if unknown. */
export function getRecordTime({ timeStamp, createdAt }: Dated): number {
  return Date.parse(timeStamp || createdAt) || 0;
}

/** A copy with the newest record first; of two at the same moment, the one with the greater id. */
export function newestFirst<Item extends Dated>(records: readonly Item[]): Item[] {
  return [...records].sort((a, b) => getRecordTime(b) - getRecordTime(a) || b.id.localeCompare(a.id));
}
