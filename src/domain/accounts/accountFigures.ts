import { roundMoney, sumMoney } from '@/utils/values/money';
import { getCurrentMonthRange } from '@/utils/values/periods';
import {
  type Account,
  type AccountSummary,
  type AccountTransaction,
  type TransactionStats,
  transactionKind,
} from './account';

/** A history opens on this month, up to its last day. */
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

/** What each kind of account holds. What customers owe is no part of the assets. */
export function accountTotals(summary: AccountSummary) {
  const cash = balanceOf(summary.cash);
  const bank = sumMoney(summary.banks, balanceOf);
  const pos = sumMoney(summary.posAccounts, balanceOf);
  return { cash, debt: balanceOf(summary.debt), bank, pos, assets: cash + bank + pos };
}
