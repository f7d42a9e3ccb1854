export type AccountKind = 'cash' | 'debt' | 'bank' | 'pos';

export interface Account {
  id: string;
  kind: AccountKind;
  name: string;
  accountNumber: string;
  description: string;
}

/** How a sale or a service is paid. */
export type DepositType = 'cash deposit' | 'bank deposit' | 'pos deposit' | 'debt deposit';

export type SaleStatus = 'paid' | 'credit' | 'pending payment' | 'partial' | 'returned' | 'cancelled';

/** What a sale and a rendered service have in common. */
export interface Payment {
  id: string;
  tenantId: string;
  subLocationId?: string;
  /** The member of staff who recorded it. */
  userId: string;
  fName: string;
  lName: string;
  /** Empty for a walk-in customer. */
  customerId: string;
  customerFName: string;
  customerLName: string;
  tax_name: string | null;
  is_tax_enabled: boolean;
  discount: number;
  totalAmount: number;
  amount: number;
  outstandingAmount: number;
  paymentType: DepositType;
  accountId: string;
  accountNumber?: string;
  description: string;
  comment: string;
  status: SaleStatus;
  timeStamp: string;
  createdAt: string;
}
