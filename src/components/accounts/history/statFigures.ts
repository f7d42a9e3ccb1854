import type { StripFigure } from '@/components/ui/cards/FigureStrip';
import type { TransactionStats } from '@/domain/accounts/account';
import type { Money } from '@/utils/values/money';

/** The deposits and withdrawals in the loaded rows. */
export function statFigures(stats: TransactionStats, money: Money): StripFigure[] {
  const hasGrown = stats.netChange >= 0;
  return [
    {
      label: 'Deposits',
      value: String(stats.totalDeposits),
      note: money(stats.totalDepositAmount),
      color: 'success',
    },
    {
      label: 'Withdrawals',
      value: String(stats.totalWithdrawals),
      note: money(stats.totalWithdrawalAmount),
      color: 'danger',
    },
    {
      label: 'Net Change',
      value: money(Math.abs(stats.netChange)),
      note: hasGrown ? 'Increase' : 'Decrease',
      color: hasGrown ? 'success' : 'danger',
    },
  ];
}
