/*
 * Checks the calendar arithmetic with fixed dates in place of today, at the ends of months and
 * years. Typed periods are checked by which ends get an error, not by its wording.
 */
import {
  daysBack,
  getCurrentMonthRange,
  getLastMonthRange,
  monthBack,
  type Period,
  periodErrors,
  periodRange,
  periodText,
  sinceLastMonth,
} from './periods';

// Months count from 0, so 2 is March. 3 March less 7 days is day -4, which is 25 February in the
// leap year 2028 but 24 February in 2026.
test.each<[Period, Date, string, string]>([
  ['today', new Date(2026, 2, 15, 0, 5), '2026-03-15', '2026-03-15'],
  ['week', new Date(2026, 2, 15, 23, 55), '2026-03-08', '2026-03-15'],
  ['week', new Date(2026, 2, 3), '2026-02-24', '2026-03-03'],
  ['week', new Date(2028, 2, 3), '2028-02-25', '2028-03-03'],
  ['month', new Date(2026, 11, 31), '2026-12-01', '2026-12-31'],
  ['year', new Date(2026, 0, 1), '2026-01-01', '2026-01-01'],
])('%s on %s reaches from %s to %s', (period, now, startDate, endDate) => {
  expect(periodRange(period, now)).toEqual({ startDate, endDate });
});

// April has no day 31, so a month back from 31 May starts on 1 May.
test.each([
  [getCurrentMonthRange(new Date(2028, 1, 10)), '2028-02-01 to 2028-02-29'],
  [getCurrentMonthRange(new Date(2026, 11, 31)), '2026-12-01 to 2026-12-31'],
  [getLastMonthRange(new Date(2026, 2, 31)), '2026-02-01 to 2026-02-28'],
  [sinceLastMonth(new Date(2025, 0, 15)), '2024-12-01 to 2025-01-15'],
  [sinceLastMonth(new Date(2025, 2, 31)), '2025-02-01 to 2025-03-31'],
  [daysBack(30, new Date(2026, 2, 31)), '2026-03-01 to 2026-03-31'],
  [monthBack(new Date(2026, 4, 31)), '2026-05-01 to 2026-05-31'],
  [{ endDate: '2026-05-01' }, '… to 2026-05-01'],
  [{}, 'All time'],
])('%j reads %s', (range, text) => {
  expect(periodText(range)).toBe(text);
});

test.each([
  ['2026-03-01', ' 2026-03-01 ', false, []],
  ['2026-02-30', '2026-03', false, ['startDate', 'endDate']],
  ['2026-03-02', '2026-03-01', true, ['endDate']],
  ['', '2026-03-01', false, ['startDate']],
  ['', '2026-03-01', true, []],
])('from "%s" to "%s" (open ends: %s) is wrong at %j', (startDate, endDate, mayBeOpen, wrong) => {
  const errors = Object.entries(periodErrors({ startDate, endDate }, mayBeOpen));
  // `periodErrors` can return an end with undefined as its error, so only ends with a message
  // count.
  expect(errors.filter(([, message]) => message).map(([end]) => end)).toEqual(wrong);
});
