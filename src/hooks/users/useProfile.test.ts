import { renderHook, waitFor } from '@testing-library/react-native';
import { profileValuesOf } from '@/domain/users/profile';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { secureStorage } from '@/services/core/secureStorage';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useProfile } from './useProfile';

const service = testing(API_CONFIG.BASE_URL);

async function openProfile() {
  const business = await service.createBusiness({ empty: true });
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const { result, unmount } = renderHook(useProfile);
  unmount();
  return { ...result.current, email };
}

test('a saved profile keeps the untouched fields, and stands when reading it again fails', async () => {
  const { user, saveProfile, email } = await openProfile();
  await service.addFault({ email, method: 'GET', kind: 'lost before' });
  await saveProfile({ ...profileValuesOf(user ?? {}), fName: 'Nia' });
  expect(useAuthStore.getState().user).toMatchObject({ fName: 'Nia', city: user?.city });
});

test('an answer that comes during a sign-out does not store the user again', async () => {
  const { fetchProfile, email } = await openProfile();
  await service.addFault({ email, path: '/logout', kind: 'delay', ms: 500 });
  await service.addFault({ email, method: 'GET', kind: 'delay', ms: 100 });
  fetchProfile();
  await useAuthStore.getState().logout();
  expect(await secureStorage.getUser()).toBeNull();
  expect(useAuthStore.getState().user).toBeNull();
});

test('whoever turns out to have been moved to a branch works there with its record', async () => {
  const { fetchProfile, email, user } = await openProfile();
  const moved = { ...user, type: 'sub', subLocationId: 'harbour' };
  await service.addFault({
    email,
    path: `/${user?.id}$`,
    kind: 'refuse',
    status: 200,
    body: moved,
    share: 1,
  });
  const branch = { id: 'harbour', name: 'Harbour Branch', taxPercentile: 3 };
  await service.addFault({ email, path: '/harbour$', kind: 'refuse', status: 200, body: branch, share: 1 });
  await fetchProfile();
  await waitFor(() =>
    expect(useAuthStore.getState()).toMatchObject({ user: moved, userType: 'sub', tenant: branch }),
  );
});
