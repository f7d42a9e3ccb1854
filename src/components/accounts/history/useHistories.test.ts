import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing } from '../../../../local-service/testing/testing';
import { useHistories } from './useHistories';

beforeAll(async () => {
  const { users } = await testing(API_CONFIG.BASE_URL).createBusiness({ products: 0 });
  for (const { email, password } of users.slice(0, 1)) await useAuthStore.getState().login(email, password);
});
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) }));
afterEach(() => jest.useRealTimers());

test.each([
  ['that was cleared moves on', { startDate: '2026-01-01', endDate: '2026-01-31' }, '2026-02-28'],
  ['that was chosen stays', { startDate: '2026-01-10', endDate: '2026-01-20' }, '2026-01-20'],
])('at the end of a month the period of a history %s', async (_, last, endDate) => {
  const { result } = renderHook(() => useHistories(null));
  act(() => result.current.show('bank'));
  act(() => result.current.history?.setRange({ startDate: '2025-12-01', endDate: '2025-12-31' }));
  act(() => result.current.history?.setRange(last));
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(result.current.history?.range.endDate).toBe(endDate);
});
