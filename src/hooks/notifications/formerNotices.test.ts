import { push } from '@/platform/testing/push';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import './formerNotices';

const { checkAuth, login, logout } = useAuthStore.getState();

test('the phone’s notices go at a sign-out and at a sign-in, and stay when a session is restored', async () => {
  const { email, password } = userOf(
    await testing(API_CONFIG.BASE_URL).createBusiness({ branch: false }),
    'admin',
  );
  const removals = async (step: Promise<void>) => {
    push.dismissAll.mockClear();
    await step;
    return push.dismissAll.mock.calls.length;
  };
  await checkAuth();
  expect(await removals(login(email, password))).toBe(1);
  expect(await removals(checkAuth())).toBe(0);
  expect(await removals(logout())).toBe(1);
});
