import type { AggregatedCreditor, CreditRecord } from '@/domain/creditors/creditRecord';
import type { CreditRecordType, PaymentMethod } from '@/domain/creditors/debtPayment';
import type { ManualAdjustment } from '@/domain/creditors/manualAdjustment';
import type { Pagination } from '@/domain/shared/recordFilters';
import type { AtPlace } from '@/services/core/place';

/** The filters of both lists of debts. */
export interface CreditListFilters extends Pagination {
  searchTerm?: string;
  startDate?: string;
  endDate?: string;
  status?: string;
}

export interface CreditPagination {
  page: number;
  limit: number;
  total: number;
  pages: number;
}

export interface CreditListPage extends Omit<CreditPagination, 'pages'> {
  success: true;
  records: CreditRecord[];
  totalPages: number;
}

export interface AggregatedCreditorPage {
  success: true;
  records: AggregatedCreditor[];
  pagination: CreditPagination;
}

/** The account that received a payment, and the user who took it. */
export interface PaymentReport extends AtPlace {
  /** Undefined for cash. */
  accountNumber?: string;
  accountId: string;
  fName: string;
  lName: string;
}

export interface PaymentUpdateRequest extends PaymentReport {
  recordId: string;
  recordType: CreditRecordType;
  newPaymentType: `${PaymentMethod} deposit`;
  /** Only this payment, not the total paid so far. */
  newPaidAmount: number;
}

export interface BulkPaymentRequest extends PaymentReport {
  customerId: string;
  paymentAmount: number;
  paymentType: `${PaymentMethod} deposit`;
}

export interface BulkPaymentResult {
  success: true;
  message: string;
  /** The number of records that the payment changed. */
  processedRecords: number;
  /** Undefined if the response lacks it. */
  remainingOutstanding?: number;
}

export interface ManualAdjustmentRequest extends AtPlace {
  customerId: string;
  adjustmentType: 'add';
  amount: number;
  reason: string;
  referenceNumber: string;
  adjustedBy: string;
  notes: string;
}

export interface CustomerOutstandingTotal {
  salesOutstanding: number;
  servicesOutstanding: number;
  /** The open manual credit. */
  manualAdjustments: number;
  totalOutstanding: number;
  currentCredit: number;
}

export interface CustomerOutstandingBreakdown {
  /** The records as sent by the service. */
  sales: { amount: number; records: unknown[] };
  services: { amount: number; records: unknown[] };
  manualAdjustments: { amount: number; records: ManualAdjustment[] };
  total: number;
  currentCredit: number;
}
