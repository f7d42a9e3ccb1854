import { localDay } from './dates';

/** Spans of time that end today, in the order in which they are offered. */
export const PERIODS = [
  { key: 'today', label: 'Today' },
  { key: 'week', label: 'This Week' },
  { key: 'month', label: 'This Month' },
  { key: 'year', label: 'Year to Date' },
] as const;

export type Period = (typeof PERIODS)[number]['key'];

/** The calendar days of a period, both included, as the phone has them. A week reaches back to the same weekday. */
export function periodRange(period: Period, now: Date): { startDate: string; endDate: string } {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const starts = {
    today: now,
    week: new Date(year, month, day - 7),
    month: new Date(year, month, 1),
    year: new Date(year, 0, 1),
  };
  return { startDate: localDay(starts[period]), endDate: localDay(now) };
}
