import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useReloadWhenInDoubt } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { appState } from '@/platform/testing/appState';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useFreshSession } from './useFreshSession';

const { checkAuth, login } = useAuthStore.getState();

afterEach(() => jest.useRealTimers());

test('the business is read once at a sign-in, and anew when the phone’s session opens', async () => {
  const business = await testing(API_CONFIG.BASE_URL).createBusiness({ branch: false, products: 0 });
  const { email, password } = userOf(business, 'manager');
  const ask = jest.spyOn(globalThis, 'fetch');
  const readings = () => ask.mock.calls.filter(([address]) => String(address).endsWith(business.tenantId));

  const { unmount } = renderHook(() => useFreshSession(checkAuth));
  await act(() => login(email, password));
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(readings()).toHaveLength(1);

  unmount();
  renderHook(() => useFreshSession(checkAuth));
  await waitFor(() => expect(readings()).toHaveLength(2));
});

test.each([
  [29, 0],
  [30, 1],
])('after %i seconds in the pocket what is on screen loads anew %i times', (seconds, times) => {
  jest.useFakeTimers();
  const reload = jest.fn();
  renderHook(() => {
    useFreshSession(checkAuth);
    useReloadWhenInDoubt(reload);
  });
  act(() => {
    // iOS tells of each stage on the way out.
    appState.become(false);
    jest.advanceTimersByTime(seconds * 1000 - 500);
    appState.become(false);
    jest.advanceTimersByTime(500);
    appState.become(true);
    appState.become(true);
  });
  expect(reload).toHaveBeenCalledTimes(times);
});
