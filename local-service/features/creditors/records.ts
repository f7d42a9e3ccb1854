import type { Sale } from '../sales/records';
import type { RenderedService } from '../services/records';

/** Credit that was added manually. */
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
  /** The customer's debt before and after. */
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

/** Everything that a customer can owe for. */
export type Debt = Sale | RenderedService | ManualAdjustment;
