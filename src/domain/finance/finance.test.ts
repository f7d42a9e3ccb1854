/*
 * Checks period presets, the parsing of incomplete cash flow answers and the short chart figures.
 */
import { formatForChart, formatForScale, readCashFlowData } from './cashFlow';
import { daysOf, getPeriodRange } from './financePeriod';

test.each([
  ['this_week', '2024-03-31', '2024-03-25', '2024-03-31'],
  ['this_week', '2024-04-01', '2024-04-01', '2024-04-01'],
  ['last_month', '2024-03-31', '2024-02-01', '2024-02-29'],
  ['last_30_days', '2024-03-31', '2024-03-01', '2024-03-31'],
  ['this_quarter', '2024-05-10', '2024-04-01', '2024-05-10'],
  ['all_time', '2024-05-10', '', ''],
  ['no_such_key', '2024-05-10', '', ''],
] as const)('%s, whenever it was chosen, is on %s from %s to %s', (preset, today, startDate, endDate) => {
  // Chosen in 2020 but resolved on a later day: a preset that fixed its days when chosen would
  // fail these rows.
  const chosen = getPeriodRange(preset, new Date(2020, 0, 1));
  // A date and time without an offset is read as local time, so the calendar day holds in any time
  // zone.
  expect(daysOf(chosen, new Date(`${today}T09:00`))).toEqual({ startDate, endDate });
});

test('what an answer leaves out or writes as text is made up for', () => {
  // The number 7 as `dateKey` covers a key that can't serve as a label.
  const sent = {
    summary: { totalSales: '12.5', totalAssetWithdrawals: 200 },
    monthlyData: [{ month: 'May', total: 'none' }, { dateKey: 7 }],
  };
  // toMatchObject compares only the fields listed here.
  expect(readCashFlowData(sent, { period: 'day' })).toMatchObject({
    summary: { totalSales: 12.5, totalCashInflow: 0, period: 'day', chartGrouping: 'daily' },
    breakdown: { assets: { withdrawals: 200 } },
    monthlyData: [{ date: 'May', label: 'May', total: 0 }, { label: 'Unknown' }],
  });
});

test('figures under a bar are short', () => {
  // 0.1 + 0.2 is slightly more than 0.3, so this value needs the rounding.
  expect([999, 1500, 1_250_000, -2500, 0.1 + 0.2].map(formatForChart)).toEqual([
    '999',
    '2k',
    '1.3M',
    '-2500',
    '0.3',
  ]);
});

test('the levels of a scale are told apart', () => {
  // 1520 and 1900 would both be "2k" in whole thousands.
  expect([950, 1520, 1900, 9000, 12_000].map(formatForScale)).toEqual(['950', '1.5k', '1.9k', '9k', '12k']);
});
