import type { AggregatedCreditor, CreditRecord } from '@/domain/creditors/creditRecord';
import type { CreditRecordType, PaymentMethod } from '@/domain/creditors/debtPayment';
import type { ManualAdjustment } from '@/domain/creditors/manualAdjustment';
import type { Pagination } from '@/domain/shared/recordFilters';
import type { AtPlace } from '@/services/core/place';

/** The filters of both credit lists. */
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

/** Where a payment's money went, and who took it. */
export interface PaymentReport extends AtPlace {
  /** None for cash. */
  accountNumber?: string;
  accountId: string;
  fName: string;
  lName: string;
}

export interface PaymentUpdateRequest extends PaymentReport {
  recordId: string;
  recordType: CreditRecordType;
  newPaymentType: `${PaymentMethod} deposit`;
  /** This payment, not the sum paid so far. */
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
  /** How many records the payment touched. */
  processedRecords: number;
  /** Unknown where the answer couldn't be read. */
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
  /** The records as the service sends them. */
  sales: { amount: number; records: unknown[] };
  services: { amount: number; records: unknown[] };
  manualAdjustments: { amount: number; records: ManualAdjustment[] };
  total: number;
  currentCredit: number;
}
