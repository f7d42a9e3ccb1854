import type { Identifier } from '@/domain/identifier';
import { roundMoney } from '@/utils/values/money';
import { safeNumber } from '@/utils/values/numbers';
import { readRecord, readText } from '@/utils/values/records';
import type { Liability } from './liability';

/** A payment or adjustment that the service has applied. */
export function readLiabilityTransaction(value: unknown) {
  const record = readRecord(value);
  return {
    id: readText(record.id),
    liabilityId: readText(record.liabilityId),
    liability_type: readText(record.liability_type),
    tax_type: readText(record.tax_type),
    tax_name: readText(record.tax_name),
    amount: safeNumber(record.amount),
    paymentType: readText(record.paymentType),
    paymentMethod: readText(record.paymentMethod),
    accountId: readText(record.accountId),
    accountNumber: readText(record.accountNumber),
    description: readText(record.description),
    reference_number: readText(record.reference_number),
    fName: readText(record.fName),
    lName: readText(record.lName),
    createdAt: readText(record.createdAt),
  };
}

export type LiabilityTransaction = ReturnType<typeof readLiabilityTransaction>;

/** A payment lowers the debt, and the service takes it from the account. An adjustment raises the debt. */
export interface LiabilityAdjustment {
  liabilityId: string;
  tenantId: Identifier;
  subLocationId?: Identifier;
  liability_type: string;
  tax_type: string | null;
  fName: string;
  lName: string;
  /** For a payment with interest, only the principal. */
  amount: number;
  paymentType: 'payment' | 'adjustment';
  paymentMethod?: string;
  accountId?: string;
  accountNumber?: string;
  description?: string;
  reference_number?: string;
  created_by: string;
}

export interface LiabilityHistoryFilters {
  startDate?: string;
  endDate?: string;
  paymentType?: string;
  liability_type?: string;
  liabilityId?: string;
}

export const isPayment = ({ paymentType }: { paymentType: string }) => paymentType === 'payment';

/** The liability after a payment or an adjustment. */
export function adjusted(liability: Liability, change: LiabilityAdjustment): Liability {
  const amount = isPayment(change) ? -change.amount : change.amount;
  const remaining_amount = roundMoney(liability.remaining_amount + amount);
  const unsettled = remaining_amount < liability.initial_amount ? 'partially_paid' : 'unpaid';
  return { ...liability, remaining_amount, status: remaining_amount > 0 ? unsettled : 'paid' };
}

export const formatPaymentType = (entry: LiabilityTransaction) =>
  isPayment(entry) ? 'Payment' : 'Adjustment';

/** "cash", "bank", "pos" or "Transfer". */
export const shortMethod = (method: string) =>
  method.replace(' withdrawal', '').replace('transfer', 'Transfer');
