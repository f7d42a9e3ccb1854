import { dayOf, startOf, startOfDay } from '../../http/lists';
import { Refusal } from '../../http/refusal';

type Grouping = 'hourly' | 'daily' | 'weekly' | 'monthly' | 'yearly';

export interface Period {
  period: string;
  periodLabel: string;
  /** Calendar days, both included. */
  dateRange: { startDate: string; endDate: string };
  chartGrouping: Grouping;
}

const PRESETS = new Map<string, [label: string, grouping: Grouping]>([
  ['day', ['Today', 'hourly']],
  ['week', ['This Week', 'daily']],
  ['month', ['This Month', 'daily']],
  ['quarter', ['This Quarter', 'weekly']],
  ['year', ['This Year', 'monthly']],
]);

/** The grouping of custom periods up to this number of days; longer ones are grouped by year. */
const GROUPINGS: readonly [days: number, grouping: Grouping][] = [
  [1, 'hourly'],
  [31, 'daily'],
  [92, 'weekly'],
  [731, 'monthly'],
];

export function periodOf(query: URLSearchParams): Period {
  const period = query.get('period') || 'week';
  const preset = PRESETS.get(period);
  const startDate = preset && startOf(period);
  if (preset && startDate) {
    const [periodLabel, chartGrouping] = preset;
    return { period, periodLabel, dateRange: { startDate, endDate: dayOf(new Date()) }, chartGrouping };
  }
  if (period !== 'custom') throw new Refusal(400, `${period} is not a period`);
  return customPeriod(query.get('startDate'), query.get('endDate'));
}

function customPeriod(startDate: string | null, endDate: string | null): Period {
  if (!startDate || !endDate) throw new Refusal(400, 'A custom period needs a start date and an end date');
  const days = Math.round((startOfDay(endDate, 1).getTime() - startOfDay(startDate).getTime()) / 86_400_000);
  if (days < 1) throw new Refusal(400, 'The start date must not be after the end date');
  return {
    period: 'custom',
    periodLabel: `${startDate} - ${endDate}`,
    dateRange: { startDate, endDate },
    chartGrouping: GROUPINGS.find(([most]) => days <= most)?.[1] ?? 'yearly',
  };
}

/** A period in ISO times: `from` is included, `until` isn't. */
export interface Span {
  from: string;
  until: string;
}

export const spanOf = ({ dateRange }: Period): Span => ({
  from: startOfDay(dateRange.startDate).toISOString(),
  until: startOfDay(dateRange.endDate, 1).toISOString(),
});

const daysLater = (days: number) => (at: Date) => startOfDay(dayOf(at), days);
const written = (options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat('en-US', options).format;
const dayLabel = written({ month: 'short', day: 'numeric' });

const STEPS: Record<Grouping, { next(at: Date): Date; label(at: Date): string }> = {
  hourly: {
    next: (at) => new Date(at.getTime() + 3_600_000),
    label: written({ hour: '2-digit', minute: '2-digit', hourCycle: 'h23' }),
  },
  daily: { next: daysLater(1), label: dayLabel },
  weekly: { next: daysLater(7), label: dayLabel },
  monthly: {
    next: (at) => new Date(at.getFullYear(), at.getMonth() + 1),
    label: written({ month: 'short' }),
  },
  yearly: { next: (at) => new Date(at.getFullYear() + 1, 0), label: written({ year: 'numeric' }) },
};

/** Splits a period into the points of its chart, except for future ones. */
export function stepsOf(period: Period): (Span & { label: string })[] {
  const { next, label } = STEPS[period.chartGrouping];
  const { from, until } = spanOf(period);
  const end = Math.min(Date.parse(until), Date.now());
  const starts = [new Date(from)];
  for (let at = next(new Date(from)); at.getTime() < end; at = next(at)) starts.push(at);
  return starts.map((start, index) => ({
    from: start.toISOString(),
    until: starts[index + 1]?.toISOString() ?? until,
    label: label(start),
  }));
}
