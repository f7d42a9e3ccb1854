import { isUnpaid, payableAmount } from '@/domain/supplies/supplyRules';
import { exceeds, type Money, sumMoney } from '@/utils/values/money';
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
  /** What is still to be paid for supplies on credit. */
  amountOwed: number;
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
    amountOwed: sumMoney(supplies.filter(isUnpaid), payableAmount),
  };
}

/** Stands by the net amount, which would pass for a debt: it counts what has been paid, too. */
export const owedText = ({ amountOwed }: SupplierSummary, money: Money) =>
  exceeds(amountOwed, 0) ? `Amount owed: ${money(amountOwed)}` : 'Nothing owed';
