import type { WithdrawalType } from '../accounts/withdrawals';

export interface ExpenseType {
  id: string;
  name: string;
  description: string;
}

export interface ExpenseEntry {
  id: string;
  /** The type's name, updated when it is renamed. */
  expenseType: string;
  expenseTypeId: string;
  description: string;
  paymentType: WithdrawalType;
  accountNumber?: string;
  amount: number;
  createdBy: string;
  /** ISO time. */
  date: string;
  tenantId: string;
  subLocationId?: string;
}
