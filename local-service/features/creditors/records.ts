import type { Sale } from '../sales/records';
import type { RenderedService } from '../services/records';

/** Credit that was added by hand. */
export interface ManualAdjustment {
  id: string;
  subLocationId?: string;
  customerId: string;
  customerFName: string;
  customerLName: string;
  fName: string;
  lName: string;
  adjustmentType: 'add';
  amount: number;
  /** What the customer owed before and after. */
  previousBalance: number;
  newBalance: number;
  reason: string;
  notes?: string;
  referenceNumber?: string;
  adjustedBy: string;
  status: 'credit' | 'partial' | 'paid';
  isReconciled: boolean;
  paidAmount: number;
  outstandingAmount: number;
  timeStamp: string;
  createdAt: string;
}

/** Whatever a customer can owe for. */
export type Debt = Sale | RenderedService | ManualAdjustment;
