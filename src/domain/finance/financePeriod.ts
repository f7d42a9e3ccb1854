import { localDay } from '@/utils/values/dates';
import {
  ALL_TIME,
  type DateRange,
  daysBack,
  getCurrentMonthDateRange,
  getLastMonthRange,
  periodRange,
  periodText,
} from '@/utils/values/periods';

function sinceQuarterBegan(now: Date): DateRange {
  const first = new Date(now.getFullYear(), now.getMonth() - (now.getMonth() % 3), 1);
  return { startDate: localDay(first), endDate: localDay(now) };
}

/** In display order. */
export const FINANCE_PRESETS = {
  today: { label: 'Today', range: (now) => daysBack(0, now) },
  // The week begins on Monday.
  this_week: { label: 'This Week', range: (now) => daysBack((now.getDay() + 6) % 7, now) },
  this_month: { label: 'This Month', range: getCurrentMonthDateRange },
  last_month: { label: 'Last Month', range: getLastMonthRange },
  last_30_days: { label: 'Last 30 Days', range: (now) => daysBack(30, now) },
  this_quarter: { label: 'This Quarter', range: sinceQuarterBegan },
  this_year: { label: 'This Year', range: (now) => periodRange('year', now) },
  all_time: { label: 'All Time', range: () => ALL_TIME },
} satisfies Record<string, { label: string; range: (now: Date) => DateRange }>;

export type FinancePreset = keyof typeof FINANCE_PRESETS;

export interface FinancePeriod extends DateRange {
  preset: FinancePreset | 'custom';
}

export function getPeriodRange(preset: FinancePreset, now: Date): FinancePeriod {
  return { preset, ...FINANCE_PRESETS[preset].range(now) };
}

/** The days of a period as of now: "Today" changes at midnight. */
export function daysOf(period: FinancePeriod, now: Date): DateRange {
  const { startDate, endDate } = period.preset === 'custom' ? period : getPeriodRange(period.preset, now);
  return { startDate, endDate };
}

export function periodLabel(period: FinancePeriod): string {
  return period.preset === 'custom' ? periodText(period, ' → ') : FINANCE_PRESETS[period.preset].label;
}
