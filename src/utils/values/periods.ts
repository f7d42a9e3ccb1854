import { formatDate, localDay, parseTypedDay } from './dates';

/** Calendar days as "YYYY-MM-DD", both included. An empty end is open. */
export interface DateRange {
  startDate: string;
  endDate: string;
}

export const ALL_TIME: DateRange = { startDate: '', endDate: '' };

/** Spans of time that end today, in the order in which they are offered. */
export const PERIODS = [
  { key: 'today', label: 'Today' },
  { key: 'week', label: 'This Week' },
  { key: 'month', label: 'This Month' },
  { key: 'year', label: 'Year to Date' },
] as const;

export type Period = (typeof PERIODS)[number]['key'];

/** The calendar days of a period, as the phone has them. A week reaches back to the same weekday. */
export function periodRange(period: Period, now: Date): DateRange {
  if (period === 'today') return daysBack(0, now);
  if (period === 'week') return daysBack(7, now);
  return period === 'month' ? getCurrentMonthDateRange(now) : since(new Date(now.getFullYear(), 0, 1), now);
}

/** From the first of this month to today. */
export function getCurrentMonthDateRange(now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, 1), now);
}

/** This month from its first day to its last. */
export function getCurrentMonthRange(now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, 1), dayOfMonth(now, 1, 0));
}

/** The month before this one from its first day to its last. */
export function getLastMonthRange(now = new Date()): DateRange {
  return getCurrentMonthRange(dayOfMonth(now, -1, 1));
}

/** From the first of last month to today: what most lists call "Last 30 Days". */
export function sinceLastMonth(now = new Date()): DateRange {
  return since(dayOfMonth(now, -1, 1), now);
}

/** From so many days ago to today. */
export function daysBack(days: number, now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, now.getDate() - days), now);
}

/** From the same day of last month to today. A day which that month lacks runs over into this one. */
export function monthBack(now = new Date()): DateRange {
  return since(dayOfMonth(now, -1, now.getDate()), now);
}

const since = (start: Date, end: Date): DateRange => ({ startDate: localDay(start), endDate: localDay(end) });

/** A day of the month that lies `months` from now. Day 0 is the last of the month before it. */
const dayOfMonth = (now: Date, months: number, day: number) =>
  new Date(now.getFullYear(), now.getMonth() + months, day);

export function isSameRange(one: Partial<DateRange>, other: Partial<DateRange>): boolean {
  return (one.startDate ?? '') === (other.startDate ?? '') && (one.endDate ?? '') === (other.endDate ?? '');
}

/** "2026-03-01 to 2026-03-15", with "…" for an open end. `format` writes each day another way. */
export function periodText(
  { startDate, endDate }: Partial<DateRange>,
  joint = ' to ',
  format = (day: string) => day,
): string {
  if (!startDate && !endDate) return 'All time';
  return [startDate, endDate].map((day) => (day ? format(day) : '…')).join(joint);
}

/** A period as the lists show it: its days written as those of their rows. */
export const shownPeriod = (range: Partial<DateRange>) => periodText(range, ' - ', formatDate);

/** What is wrong with a typed period: only whole days count, and the end can't lie before the start. */
export function periodErrors(typed: DateRange, mayBeOpen = false): Partial<DateRange> {
  const dayError = (text: string) => {
    if (text.trim() === '') return mayBeOpen ? undefined : 'Enter a date';
    return parseTypedDay(text) ? undefined : 'Enter a valid date as YYYY-MM-DD';
  };
  const [start, end] = [parseTypedDay(typed.startDate), parseTypedDay(typed.endDate)];
  if (start && end && end < start) return { endDate: "The end date can't be before the start date" };
  return { startDate: dayError(typed.startDate), endDate: dayError(typed.endDate) };
}
