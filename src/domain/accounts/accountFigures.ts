import { roundMoney } from '@/utils/values/money';
import { sumOf } from '@/utils/values/numbers';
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
  const totalDepositAmount = sumOf(deposits, ({ amount }) => amount);
  const totalWithdrawalAmount = sumOf(withdrawals, ({ amount }) => amount);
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
  const bank = sumOf(summary.banks, balanceOf);
  const pos = sumOf(summary.posAccounts, balanceOf);
  return { cash, debt: balanceOf(summary.debt), bank, pos, assets: cash + bank + pos };
}
