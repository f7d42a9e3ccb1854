import { dayOf } from '../../http/lists';
import { sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import type { AssetAdjustment } from '../assets/records';
import { earningRecords, revenueOf } from './earnings';
import { type Period, type Span, spanOf, stepsOf } from './periods';

type Earning = ReturnType<typeof earningRecords>[number];

/** A place's income in a period: the total, by source, and the points of the chart. */
export function cashFlowOf(place: Place, period: Period) {
  const earnings = earningRecords(place, new URLSearchParams(period.dateRange));
  const { amounts, withdrawals, counts } = flowOf(place, earnings, spanOf(period));
  const share = (amount: number) => ({
    amount,
    percentage: amounts.total > 0 ? toCents((amount / amounts.total) * 100) : 0,
  });
  return {
    summary: {
      totalSales: amounts.sales,
      totalServices: amounts.services,
      totalAssetGrowth: amounts.assetGrowth,
      totalAssetWithdrawals: withdrawals,
      totalAssetCurrentValue: amounts.assetCurrentValue,
      totalCashInflow: amounts.total,
      ...period,
    },
    breakdown: {
      sales: share(amounts.sales),
      services: share(amounts.services),
      assets: { ...share(amounts.assetGrowth), withdrawals, currentValue: amounts.assetCurrentValue },
    },
    monthlyData: stepsOf(period).map((step) => {
      const date = dayOf(new Date(step.from));
      const names = { dateKey: step.from, date, month: date.slice(0, 7), label: step.label };
      return { ...names, ...flowOf(place, earnings, step).amounts };
    }),
    counts,
  };
}

function flowOf(place: Place, earnings: Earning[], { from, until }: Span) {
  const during = (moment: string) => moment >= from && moment < until;
  const earned = earnings.filter((record) => during(record.timeStamp));
  const sold = earned.filter((record) => 'salesList' in record);
  const rendered = earned.filter((record) => 'servicesList' in record);
  const changes = place.assetHistory.filter((row) => during(row.createdAt));

  const sales = revenueOf(sold);
  const services = revenueOf(rendered);
  const assetGrowth = sum(changes, (row) => (isWithdrawal(row) ? 0 : row.new_value - row.old_value));
  const total = toCents(sales + services + assetGrowth);
  return {
    amounts: { sales, services, assetGrowth, assetCurrentValue: assetValueBefore(place, until), total },
    withdrawals: sum(changes.filter(isWithdrawal), (row) => row.amount),
    counts: {
      totalSalesTransactions: sold.length,
      totalServiceTransactions: rendered.length,
      totalAssetAdjustments: changes.length,
    },
  };
}

const isWithdrawal = (row: AssetAdjustment) =>
  row.adjustment_type === 'decrease' && row.reference_number?.startsWith('WITHDRAWAL_');

/** The current value of the assets that existed then, without later changes. */
function assetValueBefore(place: Place, moment: string): number {
  const existing = [...place.assets.values()].filter((asset) => asset.createdAt < moment);
  const ids = new Set(existing.map((asset) => asset.id));
  const since = place.assetHistory.filter((row) => row.createdAt >= moment && ids.has(row.assetId));
  return toCents(
    sum(existing, (asset) => asset.current_value) - sum(since, (row) => row.new_value - row.old_value),
  );
}
