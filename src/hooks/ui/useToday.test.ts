import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/testing/appState';
import { setTimeZone } from '@/testing/timeZone';
import { formatDateTime } from '@/utils/values/dates';
import { useToday } from './useToday';

afterAll(() => setTimeZone());

test('who comes back in another time zone finds its day and hours', () => {
  jest.useFakeTimers({ now: new Date('2025-03-31T20:00:00Z') });
  setTimeZone('Africa/Lagos');
  const { result } = renderHook(useToday);
  const read = () => [result.current, formatDateTime('2025-03-31T20:00:00Z')];
  expect(read()).toEqual(['2025-03-31', new Date(2025, 2, 31, 21).toLocaleString()]);

  act(() => appState.become(false));
  setTimeZone('Asia/Tokyo');
  act(() => appState.become(true));
  expect(read()).toEqual(['2025-04-01', new Date(2025, 3, 1, 5).toLocaleString()]);
});
