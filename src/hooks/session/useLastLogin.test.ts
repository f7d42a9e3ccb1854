import { act, renderHook } from '@testing-library/react-native';
import { secureStorage } from '@/services/core/secureStorage';
import { formatTime } from '@/utils/values/dates';
import { useLastLogin } from './useLastLogin';

afterEach(() => jest.useRealTimers());

test('a visit of this evening is no longer one of today after midnight', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) });
  const evening = new Date(2026, 0, 31, 20, 15).toISOString();
  await secureStorage.setLastLogin(evening);
  const { result } = renderHook(useLastLogin);
  await act(async () => {});
  expect(result.current).toBe(`Today at ${formatTime(evening)}`);
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(result.current).not.toMatch(/^Today/);
});
