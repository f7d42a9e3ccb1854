import { sumMoney } from '@/utils/values/money';
import { readOptionalNumber, safeNumber } from '@/utils/values/numbers';
import { readFlag, readRecord, readText } from '@/utils/values/records';

/** A manual change of a customer's credit. */
export interface ManualAdjustment {
  id: string;
  /** Empty for the main location. */
  subLocationId: string;
  customerId: string;
  /** "add", "set" or "subtract"; the app only creates "add". */
  adjustmentType: string;
  amount: number;
  /** The customer's credit before and after. */
  previousBalance: number;
  newBalance: number;
  reason: string;
  notes: string;
  referenceNumber: string;
  /** The full name of the member of staff. */
  adjustedBy: string;
  /** Settled, so that it no longer counts as open. */
  isReconciled: boolean;
  paidAmount?: number;
  outstandingAmount?: number;
  createdAt: string;
  timeStamp: string;
}

/** Parses an adjustment from the service. Tolerates missing fields and numbers sent as text. */
export function cleanManualAdjustmentData(value: unknown): ManualAdjustment {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    subLocationId: readText(record.subLocationId),
    customerId: readText(record.customerId),
    adjustmentType: readText(record.adjustmentType),
    amount: safeNumber(record.amount),
    previousBalance: safeNumber(record.previousBalance),
    newBalance: safeNumber(record.newBalance),
    reason: readText(record.reason),
    notes: readText(record.notes),
    referenceNumber: readText(record.referenceNumber),
    adjustedBy: readText(record.adjustedBy),
    isReconciled: readFlag(record.isReconciled) ?? false,
    paidAmount: readOptionalNumber(record.paidAmount ?? record.amountPaid),
    outstandingAmount: readOptionalNumber(record.outstandingAmount),
    createdAt: readText(record.createdAt),
    timeStamp: readText(record.timeStamp),
  };
}

/** By how much an adjustment raised the customer's credit. */
export function raiseOf({ newBalance, previousBalance }: ManualAdjustment): number {
  return Math.max(0, newBalance - previousBalance);
}

/** The credit that was added by unsettled adjustments. */
export function openManualCredit(adjustments: readonly ManualAdjustment[]): number {
  return sumMoney(adjustments, (adjustment) => {
    if (adjustment.isReconciled) return 0;
    if (adjustment.adjustmentType === 'add') return adjustment.amount;
    return adjustment.adjustmentType === 'set' ? raiseOf(adjustment) : 0;
  });
}
