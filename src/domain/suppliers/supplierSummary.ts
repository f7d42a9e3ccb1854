import { sumMoney, toCents } from '@/utils/values/money';
import type { Dealing } from './dealings';

/** What the business has had from a supplier, and sent back, over all time. */
export interface SupplierSummary {
  totalSupplies: number;
  /** Whatever their status. */
  totalSupplyAmount: number;
  totalReturns: number;
  totalReturnAmount: number;
  /** The delivered supplies less all returns, whatever was paid; may be below 0. */
  netAmount: number;
  /** Absent, like the balance, where the supplier's credit notes couldn't be read. */
  openCreditNotes?: number;
  availableCreditBalance?: number;
}

const totalOf = (dealings: Dealing[]) => sumMoney(dealings, ({ totalAmount }) => totalAmount);

export function summarizeSupplier(supplies: Dealing[], returns: Dealing[]): SupplierSummary {
  return {
    totalSupplies: supplies.length,
    totalSupplyAmount: totalOf(supplies),
    totalReturns: returns.length,
    totalReturnAmount: totalOf(returns),
    netAmount: totalOf(supplies.filter(({ status }) => status === 'delivered')) - totalOf(returns),
  };
}

/** Which way the net amount points. Less than half a cent is no credit. */
export function netAmountSide({ netAmount }: SupplierSummary) {
  const isOwed = toCents(netAmount) >= 0;
  return { isOwed, label: isOwed ? 'Amount owed' : 'Credit balance' };
}
