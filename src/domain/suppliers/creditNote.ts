import { readDay } from '@/utils/values/dates';
import { exceeds, type Money } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';
import { type OrOther, readRecord, readText } from '@/utils/values/records';

/** In display order. */
export const CREDIT_NOTE_STATUSES = [
  { key: 'active', label: 'Active' },
  { key: 'used', label: 'Used' },
  { key: 'expired', label: 'Expired' },
  { key: 'cancelled', label: 'Cancelled' },
] as const;

export type CreditNoteStatus = (typeof CREDIT_NOTE_STATUSES)[number]['key'];

/** An amount that a supplier owes the business. It is deducted from later supplies. */
export interface CreditNote {
  id: string;
  noteNumber: string;
  supplierName: string;
  /** The supply return for which the note was issued. */
  returnId: string;
  status: OrOther<CreditNoteStatus>;
  totalAmount: number;
  /** The value at issue; 0 if the service omits it: use `totalAmount` then. */
  originalAmount: number;
  availableBalance: number;
  usedAmount: number;
  /** ISO date and time, like `updatedAt`. */
  createdAt: string;
  updatedAt: string;
  /** The last day of validity, for `readDay`; empty if the note never expires. */
  expiryDate: string;
  description: string;
}

/** One movement on a credit note. */
export interface CreditNoteTransaction {
  id: string;
  /** See `creditNoteTransactionLabel`. */
  transactionType: string;
  amount: number;
  previousBalance: number;
  newBalance: number;
  /** The supply that the amount was deducted from; empty for other movements. */
  supplyId: string;
  description: string;
  /** Empty if the system made the movement. */
  createdBy: string;
  /** ISO date and time. */
  createdAt: string;
}

/** The totals of the credit notes of a business or branch, or of one supplier. */
export interface CreditNoteSummary {
  totalNotes: number;
  totalIssued: number;
  totalAvailable: number;
  totalUsed: number;
  activeNotes: number;
  usedNotes: number;
  expiredNotes: number;
  cancelledNotes: number;
}

const TRANSACTION_LABELS = new Map([
  ['creation', 'Created'],
  ['application', 'Applied to Supply'],
  ['adjustment', 'Status Adjusted'],
  ['refund', 'Refunded'],
]);

/** The label of a movement's type. Unknown types are shown unchanged. */
export function creditNoteTransactionLabel(type: string): string {
  return TRANSACTION_LABELS.get(type) ?? (type || 'Unknown');
}

/** The used part in per cent; above 100 if more than the note's value was spent. */
export function creditNoteUsage({ usedAmount, totalAmount }: CreditNote): number {
  if (totalAmount > 0) return (usedAmount / totalAmount) * 100;
  return usedAmount > 0 ? 100 : 0;
}

/** A note is valid up to and including its last day. Only the service changes its status. */
export function isPastExpiry({ expiryDate }: CreditNote, today: string): boolean {
  const lastDay = readDay(expiryDate);
  return lastDay !== '' && lastDay < today;
}

/** How a credit note compensates for returned goods. Undefined if it was cancelled or expired unused. */
export function compensation(note: CreditNote, money: Money): string | undefined {
  const { noteNumber, status, usedAmount, availableBalance } = note;
  const subject = `Credit note ${noteNumber} for these goods`;
  if (status === 'used' || exceeds(usedAmount, 0)) {
    return status === 'active' && exceeds(availableBalance, 0)
      ? `${subject} is partly used, with ${money(availableBalance)} still on it.`
      : `${subject} has been used.`;
  }
  return status === 'cancelled' || status === 'expired'
    ? undefined
    : `${subject} is still open, with ${money(availableBalance)} on it.`;
}

/** The state of the credit requested for a return. */
export function returnCredit(note?: CreditNote) {
  if (!note) return { hasCreditNote: false as const, isFullyUsed: false, isPartiallyUsed: false };
  const { id, status, availableBalance, usedAmount } = note;
  return {
    hasCreditNote: true as const,
    creditNoteId: id,
    availableBalance,
    usedAmount,
    isFullyUsed: availableBalance === 0 || status === 'used',
    isPartiallyUsed: usedAmount > 0 && availableBalance > 0,
  };
}

/** Parses a credit note from the service. Tolerates missing fields and numbers sent as text. */
export function readCreditNote(value: unknown): CreditNote {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    noteNumber: readText(record.noteNumber),
    supplierName: readText(record.supplierName),
    returnId: readText(record.returnId),
    status: readText(record.status),
    totalAmount: safeNumber(record.totalAmount),
    originalAmount: safeNumber(record.originalAmount),
    availableBalance: safeNumber(record.availableBalance),
    usedAmount: safeNumber(record.usedAmount),
    createdAt: readText(record.createdAt),
    updatedAt: readText(record.updatedAt),
    expiryDate: readText(record.expiryDate),
    description: readText(record.description),
  };
}

export function readCreditNoteTransaction(value: unknown): CreditNoteTransaction {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    transactionType: readText(record.transactionType),
    amount: safeNumber(record.amount),
    previousBalance: safeNumber(record.previousBalance),
    newBalance: safeNumber(record.newBalance),
    supplyId: readText(record.supplyId),
    description: readText(record.description),
    createdBy: readText(record.createdBy),
    createdAt: readText(record.createdAt),
  };
}

export function readCreditNoteSummary(value: unknown): CreditNoteSummary {
  const record = readRecord(value);
  return {
    totalNotes: safeNumber(record.totalNotes),
    totalIssued: safeNumber(record.totalIssued),
    totalAvailable: safeNumber(record.totalAvailable),
    totalUsed: safeNumber(record.totalUsed),
    activeNotes: safeNumber(record.activeNotes),
    usedNotes: safeNumber(record.usedNotes),
    expiredNotes: safeNumber(record.expiredNotes),
    cancelledNotes: safeNumber(record.cancelledNotes),
  };
}
