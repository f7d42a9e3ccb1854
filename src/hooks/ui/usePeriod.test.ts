import { act, renderHook } from '@testing-library/react-native';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import type { DateRange } from '@/utils/values/periods';
import { useCurrentPeriod, usePeriod } from './usePeriod';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) }));
afterEach(() => jest.useRealTimers());

const passMidnight = () => act(() => jest.advanceTimersByTimeAsync(31_000));

/** One screen with its own period, and a list with the period among its filters. */
function useScreen() {
  const list = usePagedList({
    source: 'shop',
    filters: useCurrentPeriod(),
    load: async ({ filters }: { filters: DateRange }) => ({ data: [{ id: filters.endDate }], total: 1 }),
  });
  return { list, screen: usePeriod() };
}

test('at midnight a period that nobody has chosen moves on, and its list asks anew', async () => {
  const { result } = renderHook(useScreen);
  await act(async () => {});
  expect(result.current.list.rows).toEqual([{ id: '2026-01-31' }]);

  await passMidnight();
  const february = { startDate: '2026-02-01', endDate: '2026-02-01' };
  expect(result.current.screen).toMatchObject({ period: february, isCustom: false });
  expect(result.current.list).toMatchObject({ filters: february, rows: [{ id: '2026-02-01' }] });
});

test('a chosen period stays, until it is set back', async () => {
  const chosen = { startDate: '2026-01-10', endDate: '2026-01-31' };
  const { result } = renderHook(useScreen);
  act(() => {
    result.current.screen.setPeriod(chosen);
    result.current.list.setFilters(chosen);
  });
  await passMidnight();
  expect(result.current.screen).toMatchObject({ period: chosen, isCustom: true });
  expect(result.current.list.filters).toEqual(chosen);

  act(() => result.current.screen.setPeriod(result.current.screen.current));
  expect(result.current.screen).toMatchObject({ period: { startDate: '2026-02-01' }, isCustom: false });
});
