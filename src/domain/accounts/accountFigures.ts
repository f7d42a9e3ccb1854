import { roundMoney, sumMoney } from '@/utils/values/money';
import { getCurrentMonthRange } from '@/utils/values/periods';
import {
  type Account,
  type AccountSummary,
  type AccountTransaction,
  type TransactionStats,
  transactionKind,
} from './account';

/** The period that a history shows first: this month, up to its last day. */
export const getDefaultDateRange = getCurrentMonthRange;

export function calculateTransactionStats(transactions: readonly AccountTransaction[]): TransactionStats {
  const deposits = transactions.filter((one) => transactionKind(one).isDeposit);
  const withdrawals = transactions.filter((one) => !transactionKind(one).isDeposit);
  const totalDepositAmount = sumMoney(deposits, ({ amount }) => amount);
  const totalWithdrawalAmount = sumMoney(withdrawals, ({ amount }) => amount);
  return {
    totalDeposits: deposits.length,
    totalWithdrawals: withdrawals.length,
    totalDepositAmount,
    totalWithdrawalAmount,
    netChange: roundMoney(totalDepositAmount - totalWithdrawalAmount),
  };
}

const balanceOf = (account: Account | null) => account?.balance ?? 0;

/** The balance of each kind of account. Customers' debts don't count as assets. */
export function accountTotals(summary: AccountSummary) {
  const cash = balanceOf(summary.cash);
  const bank = sumMoney(summary.banks, balanceOf);
  const pos = sumMoney(summary.posAccounts, balanceOf);
  return { cash, debt: balanceOf(summary.debt), bank, pos, assets: cash + bank + pos };
}
