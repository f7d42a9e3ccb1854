import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reloadWhatIsShown, useJoinReload } from '@/hooks/data/forms/reloadWhatIsShown';
import { appState } from '@/platform/testing/appState';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useFreshSession } from './useFreshSession';

const service = testing(API_CONFIG.BASE_URL);
const { checkAuth, login } = useAuthStore.getState();

afterEach(() => jest.useRealTimers());

test('a session is read once at a sign-in, anew when the app starts, and when something was refused', async () => {
  const business = await service.createBusiness({ branch: false, products: 0 });
  const { email, password, id } = userOf(business, 'manager');
  const sent = jest.spyOn(globalThis, 'fetch');
  const readings = () => sent.mock.calls.filter(([address]) => String(address).endsWith(business.tenantId));

  const { unmount } = renderHook(() => useFreshSession(checkAuth));
  await act(() => login(email, password));
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(readings()).toHaveLength(1);

  unmount();
  renderHook(() => useFreshSession(checkAuth));
  await waitFor(() => expect(readings()).toHaveLength(2));

  const admin = userOf(business, 'admin');
  const ask = await service.as(admin);
  const path = `/api/tenants/${business.tenantId}/admin-user/${admin.id}/updateUsers/${id}`;
  await ask('PUT', path, { tenantUserRole: 'attendant' });
  reloadWhatIsShown();
  await waitFor(() => expect(useAuthStore.getState().user?.tenantUserRole).toBe('attendant'));
});

test.each([
  [29, 0],
  [30, 1],
])('after %i seconds in the pocket what is on screen loads anew %i times', (seconds, times) => {
  jest.useFakeTimers();
  const reload = jest.fn();
  renderHook(() => {
    useFreshSession(checkAuth);
    useJoinReload(reload);
  });
  act(() => {
    // When leaving the app, iOS reports several state changes.
    appState.become(false);
    jest.advanceTimersByTime(seconds * 1000 - 500);
    appState.become(false);
    jest.advanceTimersByTime(500);
    appState.become(true);
    appState.become(true);
  });
  expect(reload).toHaveBeenCalledTimes(times);
});
