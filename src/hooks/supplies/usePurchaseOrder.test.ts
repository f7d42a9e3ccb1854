import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { getCurrentMonthDateRange } from '@/utils/values/periods';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useReturnList, useSupplyList } from './usePurchaseOrder';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('supplies and returns that stand at this month move on at midnight, another period stays', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ empty: true });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  // The responses don't matter here.
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 23, 59, 30) });
  const passMidnight = () => act(() => jest.advanceTimersByTimeAsync(61_000));

  const { result } = renderHook(() => ({ supplies: useSupplyList(), returns: useReturnList() }));
  expect(result.current.supplies.filters).not.toHaveProperty('startDate');
  act(() => result.current.supplies.changeFilters(getCurrentMonthDateRange()));
  await passMidnight();
  const february = { startDate: '2026-02-01', endDate: '2026-02-01' };
  expect(result.current).toMatchObject({ supplies: { filters: february }, returns: { filters: february } });

  const chosen = { startDate: '2026-01-10', endDate: '2026-02-01' };
  act(() => result.current.supplies.changeFilters(chosen));
  jest.setSystemTime(new Date(2026, 1, 1, 23, 59, 30));
  await passMidnight();
  expect(result.current).toMatchObject({
    supplies: { filters: chosen },
    returns: { filters: { startDate: '2026-02-01', endDate: '2026-02-02' } },
  });
});
