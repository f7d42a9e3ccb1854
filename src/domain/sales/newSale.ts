import type { PaymentType } from '@/domain/accounts/paymentType';
import type { Identifier } from '@/domain/identifier';
import type { SaleStatus, SoldProduct } from './sale';

interface NewLine {
  product: Pick<
    SoldProduct,
    'id' | 'name' | 'quantity' | 'costPrice' | 'sellingPrice' | 'amountCP' | 'amountSP' | 'amountWP'
  > & { wholesalePrice?: number };
  facilityId: string;
}

/** The fields that the requests for sales and returns share. */
interface NewRecord {
  tenantId: Identifier;
  subLocationId?: Identifier;
  customerFName: string;
  customerLName: string;
  customerId: string;
  fName: string;
  lName: string;
  salesTaxAmount: number;
  tax_name: string | null;
  is_tax_enabled: boolean;
  tax_config: { taxes: never[]; taxName: string | null; isEnabled: boolean };
  discount: number;
  totalAmount: number;
  paymentType: PaymentType;
  description: string;
  /** The same as the total. */
  amount: number;
  timeStamp: string;
  createdAt: string;
  status: SaleStatus;
  accountId: string;
  /** Only for a bank account or a card terminal. */
  accountNumber?: string;
}

/** The request for a new sale. */
export interface NewSale extends NewRecord {
  salesList: (NewLine & { facilityName: string })[];
  comment: string;
  /** Only for credit and split payments. */
  outstandingAmount?: number;
  splitPayments?: { type: PaymentType; amount: number; accountId: string; accountNumber?: string }[];
}

/** The request for a new sales return. Its quantities are positive. */
export interface NewSalesReturn extends NewRecord {
  salesId: string;
  facilityId: string;
  salesList: NewLine[];
}
