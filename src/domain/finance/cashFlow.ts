/*
 * Parses the service's cash flow answer and prepares its figures for a chart. Each part is read
 * field by field with fallbacks, so that an incomplete answer still yields an object of full
 * shape. Chart points go through the same reading of numbers as the totals, after which a metric
 * picks one figure per point. The formatters then shorten figures for labels, with a finer variant
 * for the levels of a scale.
 */
import type { Identifier } from '@/domain/identifier';
import { roundMoney } from '@/utils/values/money';
import { formatFixed, safeNumber } from '@/utils/values/numbers';
import { readList, readRecord, readText } from '@/utils/values/records';

export type CashFlowPeriod = 'day' | 'week' | 'month' | 'quarter' | 'year' | 'custom';

/** How the service groups the chart points of a period. */
export type ChartGrouping = 'hourly' | 'daily' | 'weekly' | 'monthly' | 'yearly';

export interface CashFlowQuery {
  /**
   * Also stands in for the period in the parsed summary if the answer names none.
   */
  period?: CashFlowPeriod;
  /** The calendar days of a custom period. */
  startDate?: string;
  endDate?: string;
  subLocationId?: Identifier | null;
}

/** The named fields of a record, as numbers. */
function numbersOf<Name extends string>(value: unknown, ...names: Name[]) {
  // Only the listed names end up in the result, so a new figure must be added to the call that
  // reads it. The cast restores the key names, which Object.fromEntries loses in its type.
  const record = readRecord(value);
  return Object.fromEntries(names.map((name) => [name, safeNumber(record[name])])) as Record<Name, number>;
}

function readPoint(value: unknown) {
  const { dateKey, date, month, label } = readRecord(value);
  // The first filled field serves as the key for whichever of month, date and label is missing. A
  // point with just the month "May" gets "May" for all three. A key that isn't a string, such as
  // 7, gives the label "Unknown".
  const key = dateKey || date || month || 'unknown';
  return {
    month: readText(month || key),
    date: readText(date || key),
    label: readText(label) || (typeof key === 'string' ? key : 'Unknown'),
    ...numbersOf(value, 'sales', 'services', 'assetGrowth', 'assetCurrentValue', 'total'),
  };
}

/** One point of the chart: an hour, a day, a week, a month or a year. */
export type CashFlowPoint = ReturnType<typeof readPoint>;

/**
 * The query doesn't filter anything here; it only supplies the period as a fallback.
 */
export function readCashFlowData(value: unknown, query: CashFlowQuery) {
  const data = readRecord(value);
  const summary = readRecord(data.summary);
  const breakdown = readRecord(data.breakdown);
  const { startDate, endDate } = readRecord(summary.dateRange);
  const totals = numbersOf(
    summary,
    'totalSales',
    'totalServices',
    'totalAssetGrowth',
    'totalAssetWithdrawals',
    'totalAssetCurrentValue',
    'totalCashInflow',
  );
  // Withdrawals and current value fall back to the summary's totals when they are 0 or missing
  // here: with a total of 200 and no breakdown, withdrawals become 200.
  const assets = numbersOf(breakdown.assets, 'amount', 'percentage', 'withdrawals', 'currentValue');
  return {
    summary: {
      ...totals,
      period: readText(summary.period) || query.period || 'week',
      periodLabel: readText(summary.periodLabel),
      dateRange: { startDate: readText(startDate), endDate: readText(endDate) },
      chartGrouping: readText(summary.chartGrouping) || 'daily',
    },
    breakdown: {
      sales: numbersOf(breakdown.sales, 'amount', 'percentage'),
      services: numbersOf(breakdown.services, 'amount', 'percentage'),
      assets: {
        ...assets,
        withdrawals: assets.withdrawals || totals.totalAssetWithdrawals,
        currentValue: assets.currentValue || totals.totalAssetCurrentValue,
      },
    },
    /** Grouped by `chartGrouping`, despite its name. */
    monthlyData: readList(data.monthlyData).map(readPoint),
    counts: numbersOf(
      data.counts,
      'totalSalesTransactions',
      'totalServiceTransactions',
      'totalAssetAdjustments',
    ),
  };
}

export type CashFlowData = ReturnType<typeof readCashFlowData>;

/**
 * The Record type makes the compiler demand a word for each grouping added to ChartGrouping.
 */
const GROUPING_WORDS: Record<ChartGrouping, string> = {
  hourly: 'Hourly',
  daily: 'Daily',
  weekly: 'Weekly',
  monthly: 'Monthly',
  yearly: 'Yearly',
};

/**
 * The parsed grouping is plain text, so the cast only satisfies the compiler; an unknown grouping
 * gives undefined.
 */
export const groupingWord = (grouping: string): string | undefined =>
  GROUPING_WORDS[grouping as ChartGrouping];

export type ChartMetric = 'total' | 'sales' | 'services' | 'assets';

export function getMetricValue(point: CashFlowPoint, metric: ChartMetric): number {
  // Only "assets" differs from its field's name; the other metrics are used as keys directly.
  return point[metric === 'assets' ? 'assetGrowth' : metric];
}

/** Short enough for a chart label: "999", "2k", "1.3M". */
export function formatForChart(value: number): string {
  // Larger units are tested first: 1,250,000 becomes "1.3M" and 1500 becomes "2k". Negative
  // numbers reach neither limit, so -2500 is written out in full.
  if (value >= 1_000_000) return `${formatFixed(value / 1_000_000, 1)}M`;
  return value >= 1000 ? `${Math.round(value / 1000)}k` : String(roundMoney(value));
}

/** For a chart's levels, of which whole thousands would label two alike: "1.5k", "1.9k". */
export const formatForScale = (value: number) =>
  value >= 1000 && value < 10_000 ? `${Math.round(value / 100) / 10}k` : formatForChart(value);
