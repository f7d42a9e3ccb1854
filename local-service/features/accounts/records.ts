export type AccountKind = 'cash' | 'debt' | 'bank' | 'pos';

export interface Account {
  id: string;
  kind: AccountKind;
  name: string;
  accountNumber: string;
  description: string;
}

/** How a sale or service is paid. */
export type DepositType = `${AccountKind} deposit`;

type SaleStatus = 'paid' | 'credit' | 'pending payment' | 'partial' | 'returned' | 'cancelled';

export interface SplitPayment {
  type: DepositType;
  amount: number;
  accountId?: string;
  accountNumber?: string;
}

/** The fields that sales, returns and rendered services share. */
export interface Bill {
  id: string;
  tenantId: string;
  subLocationId?: string;
  /** The member of staff who recorded it. */
  userId: string;
  fName: string;
  lName: string;
  /** Empty for a walk-in customer, or null if it was sent like that. */
  customerId: string | null;
  customerFName: string;
  customerLName: string;
  tax_name: string | null;
  is_tax_enabled: boolean;
  discount: number;
  /** As sent, unrounded. */
  totalAmount: number;
  amount: number;
  accountId: string;
  accountNumber?: string;
  description: string;
  status: SaleStatus;
  timeStamp: string;
  createdAt: string;
}

/** A bill that the customer pays: a sale or a rendered service. */
export interface Payment extends Bill {
  paymentType: DepositType | 'split';
  splitPayments?: SplitPayment[];
  /** In cents, as booked. */
  paidAmount: number;
  outstandingAmount: number;
  comment: string;
}
