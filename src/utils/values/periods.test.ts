import { type Period, periodRange } from './periods';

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
