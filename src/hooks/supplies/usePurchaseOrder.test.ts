import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { ALL_TIME } from '@/utils/values/periods';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useReturnList } from './usePurchaseOrder';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('returns that stand at this month move on with the day; another period and all dates stay', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ empty: true });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  // The responses don't matter here.
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) });

  let screen = renderHook(() => useReturnList());
  const shown = () => screen.result.current;
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  expect(shown().filters).toMatchObject({ startDate: '2026-02-01', endDate: '2026-02-01' });

  function reopenOn(day: number) {
    screen.unmount();
    jest.setSystemTime(new Date(2026, 1, day, 12));
    screen = renderHook(() => useReturnList());
  }
  reopenOn(2);
  expect(shown().filters).toMatchObject({ startDate: '2026-02-01', endDate: '2026-02-02' });
  for (const chosen of [{ startDate: '2026-01-10', endDate: '2026-02-02' }, ALL_TIME]) {
    act(() => shown().changeFilters(chosen));
    reopenOn(3);
    expect(shown().filters).toMatchObject(chosen);
  }
});
