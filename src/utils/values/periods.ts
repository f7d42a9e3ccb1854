import { formatDate, localDay, parseTypedDay } from './dates';

/** Calendar days as "YYYY-MM-DD", both included. Empty means no limit. */
export interface DateRange {
  startDate: string;
  endDate: string;
}

export const ALL_TIME: DateRange = { startDate: '', endDate: '' };

/** Periods that end today, in display order. */
export const PERIODS = [
  { key: 'today', label: 'Today' },
  { key: 'week', label: 'This Week' },
  { key: 'month', label: 'This Month' },
  { key: 'year', label: 'Year to Date' },
] as const;

export type Period = (typeof PERIODS)[number]['key'];

/** The period's days in the phone's time zone. A week starts on the same weekday. */
export function periodRange(period: Period, now = new Date()): DateRange {
  if (period === 'today') return daysBack(0, now);
  if (period === 'week') return daysBack(7, now);
  return period === 'month' ? getCurrentMonthDateRange(now) : since(new Date(now.getFullYear(), 0, 1), now);
}

/** From the first of this month until today. */
export function getCurrentMonthDateRange(now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, 1), now);
}

/** The whole current month. */
export function getCurrentMonthRange(now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, 1), dayOfMonth(now, 1, 0));
}

/** The whole previous month. */
export function getLastMonthRange(now = new Date()): DateRange {
  return getCurrentMonthRange(dayOfMonth(now, -1, 1));
}

/** From the first of last month until today. Most lists call this "Last 30 Days". */
export function sinceLastMonth(now = new Date()): DateRange {
  return since(dayOfMonth(now, -1, 1), now);
}

/** From Monday until today. */
export function sinceMonday(now = new Date()): DateRange {
  return daysBack((now.getDay() + 6) % 7, now);
}

/** From the first of this quarter until today. */
export function sinceQuarterBegan(now = new Date()): DateRange {
  return since(dayOfMonth(now, -(now.getMonth() % 3), 1), now);
}

/** From a number of days ago until today. */
export function daysBack(days: number, now = new Date()): DateRange {
  return since(dayOfMonth(now, 0, now.getDate() - days), now);
}

/** From the same day of last month until today. If that month is too short, it starts in this one. */
export function monthBack(now = new Date()): DateRange {
  return since(dayOfMonth(now, -1, now.getDate()), now);
}

const since = (start: Date, end: Date): DateRange => ({ startDate: localDay(start), endDate: localDay(end) });

/** A day in the month that is `months` from now. Day 0 is the last day of the month before. */
const dayOfMonth = (now: Date, months: number, day: number) =>
  new Date(now.getFullYear(), now.getMonth() + months, day);

export function isSameRange(one: Partial<DateRange>, other: Partial<DateRange>): boolean {
  return (one.startDate ?? '') === (other.startDate ?? '') && (one.endDate ?? '') === (other.endDate ?? '');
}

/** "2026-03-01 to 2026-03-15", with "…" for a missing date. */
export function periodText(
  { startDate, endDate }: Partial<DateRange>,
  joint = ' to ',
  format = (day: string) => day,
): string {
  if (!startDate && !endDate) return 'All time';
  return [startDate, endDate].map((day) => (day ? format(day) : '…')).join(joint);
}

/** A period in the date format of lists. */
export const shownPeriod = (range: Partial<DateRange>) => periodText(range, ' - ', formatDate);

/** The errors of a typed period: both must be valid dates, and the end can't be before the start. */
export function periodErrors(typed: DateRange, mayBeOpen = false): Partial<DateRange> {
  const dayError = (text: string) => {
    if (text.trim() === '') return mayBeOpen ? undefined : 'Enter a date';
    return parseTypedDay(text) ? undefined : 'Enter a valid date as YYYY-MM-DD';
  };
  const [start, end] = [parseTypedDay(typed.startDate), parseTypedDay(typed.endDate)];
  if (start && end && end < start) return { endDate: "The end date can't be before the start date" };
  return { startDate: dayError(typed.startDate), endDate: dayError(typed.endDate) };
}
