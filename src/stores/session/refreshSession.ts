import { branchOf, isBranchUser, type TenantUser } from '@/domain/session/session';
import { secureStorage } from '@/services/core/secureStorage';
import { requestTenant } from '@/services/session/sessionRequests';
import { getUserById } from '@/services/users/ownAccount';
import { sameData } from '@/stores/core/listState';
import { afterLayerLeft } from '@/stores/core/overlays';
import { holdSession } from '@/utils/sessionScope';
import { identityFields } from './sessionSnapshot';
import { useAuthStore } from './useAuthStore';

let begun = 0;
/** The newest reading that has counted. One that was begun later may take long: until it is there, this one does. */
let counted = 0;

/**
 * Reads the user's and the business's record anew, so that another role, branch or tax rate counts within the session. A
 * failed reading changes nothing. What is open stays as it is until it is closed: the change could take a basket or a
 * half-way payment from the screen.
 */
export async function refreshSession(): Promise<void> {
  const { token, user, tenant: last, isAuthenticated } = useAuthStore.getState();
  if (!isAuthenticated || !user) return;
  begun += 1;
  const mine = begun;
  const isSameSession = holdSession();
  // A sign-out empties the secure store first, and ends the session only when the service has heard of it.
  const isWanted = () => mine > counted && isSameSession() && !useAuthStore.getState().isLoading;

  // What stands in for a business is replaced first, and at once: nothing that it touches is open.
  const newest = last?.isStandIn ? user : await readUser(token, user);
  const userType = isBranchUser(newest) ? 'sub' : 'main';
  const tenant = await requestTenant(token, newest.tenantId, branchOf(newest, userType));
  if (!tenant || !isWanted()) return;
  if (!useAuthStore.getState().tenant?.isStandIn) await afterLayerLeft();
  if (!isWanted()) return;

  counted = mine;
  const { user: current, tenant: held } = useAuthStore.getState();
  // A profile that was saved meanwhile is newer than what was read.
  const record = current && current !== user ? current : unlessSame(user, newest);
  useAuthStore.setState(identityFields(record, userType, unlessSame(held, tenant)));
  // The storage logs its own failure.
  await Promise.all([secureStorage.setUser(record), secureStorage.setUserType(userType)]).catch(
    () => undefined,
  );
}

/** A record that reads as before stays the same object: whoever follows it has nothing to do. */
function unlessSame<Row>(held: Row | null, read: Row): Row {
  return held && sameData(held, read) ? held : read;
}

async function readUser(token: string | null, user: TenantUser): Promise<TenantUser> {
  const answer = await getUserById(token, user.id);
  return answer.success ? answer.data : user;
}
