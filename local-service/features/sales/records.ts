import type { Payment } from '../accounts/records';

export interface SaleLine {
  product: {
    id: string;
    name: string;
    quantity: number;
    costPrice: number;
    sellingPrice: number;
    wholesalePrice?: number;
    amountCP: number;
    amountSP: number;
    amountWP: number;
  };
  facilityId: string;
  facilityName: string;
}

export interface Sale extends Payment {
  salesList: SaleLine[];
  salesTaxAmount: number;
  tax_config: { taxes: []; taxName: string | null; isEnabled: boolean };
  paidAmount: number;
}
