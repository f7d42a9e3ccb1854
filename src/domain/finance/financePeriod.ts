import {
  ALL_TIME,
  type DateRange,
  daysBack,
  getCurrentMonthDateRange,
  getLastMonthRange,
  periodRange,
  periodText,
  sinceMonday,
  sinceQuarterBegan,
} from '@/utils/values/periods';

/** In display order. */
export const FINANCE_PRESETS = {
  today: { label: 'Today', range: (now) => daysBack(0, now) },
  this_week: { label: 'This Week', range: sinceMonday },
  this_month: { label: 'This Month', range: getCurrentMonthDateRange },
  last_month: { label: 'Last Month', range: getLastMonthRange },
  last_30_days: { label: 'Last 30 Days', range: (now) => daysBack(30, now) },
  this_quarter: { label: 'This Quarter', range: sinceQuarterBegan },
  this_year: { label: 'This Year', range: (now) => periodRange('year', now) },
  all_time: { label: 'All Time', range: () => ALL_TIME },
} satisfies Record<string, { label: string; range: (now?: Date) => DateRange }>;

type FinancePreset = keyof typeof FINANCE_PRESETS;

export const PRESET_KEYS = Object.keys(FINANCE_PRESETS) as FinancePreset[];

export interface FinancePeriod extends DateRange {
  preset: FinancePreset | 'custom';
}

/** The period as of now, or of another moment. An unknown key stands for all time. */
export function getPeriodRange(key: string, now?: Date): FinancePeriod {
  const preset = PRESET_KEYS.find((known) => known === key) ?? 'all_time';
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
