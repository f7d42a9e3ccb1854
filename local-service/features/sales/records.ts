import type { Bill, Payment } from '../accounts/records';
import type { WithdrawalType } from '../accounts/withdrawals';

export interface SaleLine {
  product: {
    id: string;
    name: string;
    quantity: number;
    costPrice: number;
    /** The price charged, possibly the wholesale price. */
    sellingPrice: number;
    wholesalePrice?: number;
    amountCP: number;
    amountSP: number;
    amountWP: number;
    /** The unit of the quantity. */
    displayUnit?: string;
  };
  facilityId: string;
  facilityName: string;
}

/** The fields that sales and returns share. */
export interface Basket {
  salesList: SaleLine[];
  salesTaxAmount: number;
  tax_config: { taxes: []; taxName: string | null; isEnabled: boolean };
}

export interface Sale extends Payment, Basket {
  cancelledBy?: string;
  cancelReason?: string;
}

export interface SalesReturn extends Bill, Basket {
  /** The original sale. */
  salesId: string;
  facilityId?: string;
  paymentType: WithdrawalType;
}
