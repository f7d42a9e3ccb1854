import { isUnpaid, payableAmount } from '@/domain/supplies/supplyRules';
import { exceeds, type Money, sumMoney } from '@/utils/values/money';
import type { Dealing } from './dealings';

/** The totals of all supplies from a supplier and all returns to it. */
export interface SupplierSummary {
  totalSupplies: number;
  /** Whatever their status. */
  totalSupplyAmount: number;
  totalReturns: number;
  totalReturnAmount: number;
  /** Delivered supplies minus all returns, whether paid or not. May be negative. */
  netAmount: number;
  /** What is still to be paid for supplies on credit. */
  amountOwed: number;
  /** Undefined, like the balance, if the supplier's credit notes couldn't be loaded. */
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
    amountOwed: sumMoney(supplies.filter(isUnpaid), payableAmount),
  };
}

/** Shown beside the net amount, which includes paid supplies and would look like a debt on its own. */
export const owedText = ({ amountOwed }: SupplierSummary, money: Money) =>
  exceeds(amountOwed, 0) ? `Amount owed: ${money(amountOwed)}` : 'Nothing owed';
