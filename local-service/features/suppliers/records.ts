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

/** An amount that a supplier owes the business, to be taken off later supplies. */
export interface CreditNote {
  id: string;
  noteNumber: string;
  supplierId: string;
  supplierName: string;
  /** The return for which it was issued; none for the note of a cancelled supply. */
  returnId?: string;
  status: CreditNoteStatus;
  totalAmount: number;
  originalAmount: number;
  /** The `newBalance` of its last transaction. */
  availableBalance: number;
  usedAmount: number;
  /** The last day on which it is valid, YYYY-MM-DD. */
  expiryDate?: string;
  description?: string;
  createdAt: string;
  updatedAt: string;
  /** The oldest first. */
  transactions: CreditNoteTransaction[];
}

export interface CreditNoteTransaction {
  id: string;
  transactionType: 'creation' | 'application' | 'adjustment' | 'refund';
  /** Never below 0: the balances tell the direction. */
  amount: number;
  previousBalance: number;
  newBalance: number;
  /** The supply that the amount went to, or came back from. */
  supplyId?: string;
  description?: string;
  /** None when the service did it of its own accord. */
  createdBy?: string;
  createdAt: string;
}
