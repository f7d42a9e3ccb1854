import { setTimeZone } from '@/testing/timeZone';
import {
  formatDate,
  formatDateTime,
  formatPickedDay,
  formatPickedMonth,
  parseTypedDay,
  readDay,
  readWrittenDay,
  renewTimeZone,
  timeSince,
} from './dates';

afterAll(() => setTimeZone());

describe.each(['America/Los_Angeles', 'UTC', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeAll(() => setTimeZone(zone));

  test.each([
    ['2025-03-31', '2025-03-31'],
    ['2025-03-31T00:00:00.000Z', '2025-03-31'],
    ['2025-03-31T23:30:00-02:00', '2025-04-01'],
    ['2025-03-31T00:00:00', '2025-03-31'],
    ['2025-03-31 00:00:00', '2025-03-31'],
    ['soon', ''],
    ['2025-13-01', ''],
    [null, ''],
  ])('%p stands for the day %p', (value, day) => {
    expect(readDay(value)).toBe(day);
  });

  test.each([
    ['2024-05-01T00:00:00+01:00', '2024-05-01'],
    ['2024-05-01', '2024-05-01'],
    ['soon', ''],
    [null, ''],
  ])('%p is written as the day %p', (value, day) => {
    expect(readWrittenDay(value)).toBe(day);
  });

  test('a bare day is shown as that day', () => {
    expect(formatDate('2025-03-31')).toBe(new Date(2025, 2, 31).toLocaleDateString());
  });
});

test('a point in time is shown in the local time zone', () => {
  setTimeZone('Pacific/Auckland');
  expect(formatDate('2025-03-31T20:00:00Z')).toBe(new Date(2025, 3, 1).toLocaleDateString());
  expect(formatDateTime('2025-03-31T20:00:00Z')).toBe(new Date(2025, 3, 1, 9).toLocaleString());
});

test('no date is shown as nothing', () => {
  expect([formatDate(''), formatDateTime('soon')]).toEqual(['', '']);
});

test('a phone with another calendar writes dates by it, but days are picked from Gregorian months', () => {
  const { DateTimeFormat } = Intl;
  jest
    .spyOn(Intl, 'DateTimeFormat')
    .mockImplementation((language = 'en-US-u-ca-persian', options) => new DateTimeFormat(language, options));
  renewTimeZone();
  expect(formatDate('2026-12-15')).toContain('1405');
  expect(formatPickedMonth('2026-12-15')).toBe('December 2026');
  expect(formatPickedDay('2026-12-15')).toBe('December 15, 2026');
  jest.restoreAllMocks();
  renewTimeZone();
});

test.each([
  [' 2025-03-31 ', '2025-03-31'],
  ['2024-02-29', '2024-02-29'],
  ['2025-02-29', null],
  ['2025-3-1', null],
  ['2569-05-10', null],
  ['1405-02-20', null],
  ['9999-12-31', '9999-12-31'],
  ['31/03/2025', null],
  ['', null],
])('the typed text %p is the day %p', (text, day) => {
  expect(parseTypedDay(text)).toBe(day);
});

test('a clock that was set back makes what was read before it old, not new for as long as it went back', () => {
  const before = Date.now();
  jest.useFakeTimers({ now: before - 3_600_000 });
  expect(timeSince(before)).toBe(3_600_000);
  jest.useRealTimers();
});
