import { act, renderHook } from '@testing-library/react-native';
import { secureStorage } from '@/services/core/secureStorage';
import { useLastLogin } from './useLastLogin';

afterEach(() => jest.useRealTimers());

test('a visit of this evening is no longer one of today after midnight', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) });
  await secureStorage.setLastLogin(new Date(2026, 0, 31, 20, 15).toISOString());
  const { result } = renderHook(useLastLogin);
  await act(async () => {});
  expect(result.current).toMatch(/^Today at 08:15/);
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(result.current).toMatch(/^Jan 31/);
});
