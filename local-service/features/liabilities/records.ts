import type { WithdrawalType } from '../accounts/withdrawals';

export const LIABILITY_TYPES = [
  'bank_loan',
  'overdraft',
  'credit_line',
  'equipment_financing',
  'supplier_loan',
  'inventory_credit',
  'staff_loan',
  'microfinance_loan',
  'other',
  'vat',
  'tax',
  'supplier_debt',
  'others',
] as const;
export const LIABILITY_STATUSES = ['unpaid', 'partially_paid', 'paid'] as const;

/** The fields that users enter for a liability. */
export interface LiabilityInput {
  name: string;
  description: string;
  liability_type: (typeof LIABILITY_TYPES)[number];
  initial_amount: number;
  status: (typeof LIABILITY_STATUSES)[number];
  /** A calendar day. */
  due_date: string | null;
  payment_date: string | null;
  payment_reference: string | null;
  interest_rate: number | null;
  lender_name: string | null;
  loan_term_months: number | null;
  /** For reference only: no money moves through it. */
  accountId: string | null;
}

export interface Liability extends LiabilityInput {
  id: string;
  tenantId: string;
  subLocationId?: string;
  /** The name of the tax, for tax liabilities. */
  tax_type?: string;
  remaining_amount: number;
  paid_amount: number;
  is_system_generated: boolean;
  created_by: string | null;
  createdAt: string;
  updatedAt: string;
}

/** A payment or adjustment. It is kept when the liability is deleted, like its entry in the money ledger. */
export interface LiabilityTransaction {
  id: string;
  liabilityId: string;
  liability_type: Liability['liability_type'];
  tax_type?: string;
  tax_name?: string;
  amount: number;
  paymentType: 'payment' | 'adjustment';
  /** A transfer is paid from outside the place's accounts. */
  paymentMethod?: WithdrawalType | 'transfer';
  accountId?: string;
  accountNumber?: string;
  description?: string;
  reference_number?: string;
  fName: string;
  lName: string;
  createdAt: string;
}
