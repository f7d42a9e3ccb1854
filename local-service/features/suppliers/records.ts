export interface Supplier {
  id: string;
  businessName: string;
  fName: string;
  lName: string;
  email: string;
  phone: string;
  address: string;
  createdAt: string;
}

export const CREDIT_NOTE_STATUSES = ['active', 'used', 'expired', 'cancelled'] as const;
export type CreditNoteStatus = (typeof CREDIT_NOTE_STATUSES)[number];

/** An amount that a supplier owes the business, to be deducted from later supplies. */
export interface CreditNote {
  id: string;
  noteNumber: string;
  supplierId: string;
  supplierName: string;
  /** The return for which it was issued; undefined for a cancelled supply. */
  returnId?: string;
  status: CreditNoteStatus;
  totalAmount: number;
  originalAmount: number;
  /** The `newBalance` of the last transaction. */
  availableBalance: number;
  usedAmount: number;
  /** The last day on which it is valid, YYYY-MM-DD. */
  expiryDate?: string;
  description?: string;
  createdAt: string;
  updatedAt: string;
  /** Oldest first. */
  transactions: CreditNoteTransaction[];
}

export interface CreditNoteTransaction {
  id: string;
  transactionType: 'creation' | 'application' | 'adjustment' | 'refund';
  /** Never negative: the balances show the direction. */
  amount: number;
  previousBalance: number;
  newBalance: number;
  /** The supply that used the amount, or returned it. */
  supplyId?: string;
  description?: string;
  /** Undefined for changes by the service itself. */
  createdBy?: string;
  createdAt: string;
}
