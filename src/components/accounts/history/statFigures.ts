import { FigureStrip } from '@/components/ui/cards/FigureStrip';
import type { TransactionStats } from '@/domain/accounts/account';
import { useCurrency } from '@/hooks/session/useCurrency';

/** What came in and went out in the rows that are loaded. */
export function StatsHeader({ stats }: { stats: TransactionStats }) {
  const { formatCurrency } = useCurrency();
  const hasGrown = stats.netChange >= 0;
  return (
    <FigureStrip
      figures={[
        {
          label: 'Deposits',
          value: String(stats.totalDeposits),
          note: formatCurrency(stats.totalDepositAmount),
          color: 'success',
        },
        {
          label: 'Withdrawals',
          value: String(stats.totalWithdrawals),
          note: formatCurrency(stats.totalWithdrawalAmount),
          color: 'danger',
        },
        {
          label: 'Net Change',
          value: formatCurrency(Math.abs(stats.netChange)),
          note: hasGrown ? 'Increase' : 'Decrease',
          color: hasGrown ? 'success' : 'danger',
        },
      ]}
    />
  );
}
