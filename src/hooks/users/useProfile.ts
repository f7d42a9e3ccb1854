import type { TenantUser } from '@/domain/session/session';
import type { ProfileValues } from '@/domain/users/profile';
import { forgetPasswordOf } from '@/services/session/rememberedSignIn';
import { passwordFailure } from '@/services/session/resultFailure';
import { dataOf } from '@/services/users/result';
import { userService } from '@/services/users/user.service';
import { refreshSession } from '@/stores/session/refreshSession';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';
import { withinSession } from '@/utils/sessionScope';

/** A record requested before a save must not replace the saved one. */
let saves = 0;

function putIntoSession(record: TenantUser) {
  const session = useAuthStore.getState();
  // A sign-out first clears the secure storage, but only ends the session after the service has responded.
  if (session.isLoading) return;
  // If the user was moved to another branch, its name and tax have to be loaded, too.
  if (sessionKey({ ...session, user: record }) !== sessionKey(session)) refreshSession();
  else session.updateUser(record);
}

/** Updates the session's record. Never throws: returns the result. */
async function fetchProfile() {
  const { token, user } = useAuthStore.getState();
  const savesBefore = saves;
  const result = await withinSession(userService.getUser(token, user?.id ?? ''));
  if (result.success && saves === savesBefore) putIntoSession(result.data);
  return result;
}

/** The newest record of the signed-in user. The session's may be older, or lack the address. */
async function readProfile() {
  const { token, user } = useAuthStore.getState();
  return dataOf(userService.getUser(token, user?.id ?? ''));
}

async function saveProfile(profile: ProfileValues) {
  const { token } = useAuthStore.getState();
  const saved = await withinSession(dataOf(userService.updateUser(token, profile)));
  saves += 1;
  putIntoSession(saved);
  // The profile is saved, even if this reload fails.
  fetchProfile();
}

async function changePassword(currentPassword: string, newPassword: string) {
  const { token, user } = useAuthStore.getState();
  await dataOf(userService.changePasswordAuthenticated(token, currentPassword, newPassword)).catch(
    (failure) => {
      throw passwordFailure(failure);
    },
  );
  forgetPasswordOf(user?.email ?? '');
}

/** The signed-in user's own account. */
export function useProfile() {
  const user = useAuthStore((state) => state.user);
  return { user, fetchProfile, readProfile, saveProfile, changePassword };
}
