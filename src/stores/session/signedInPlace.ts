import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import { withinSession } from '@/utils/sessionScope';
import { isSubLocationUser, useAuthStore } from './useAuthStore';

/** Where the user works who is signed in at this moment; null with nobody there. Components use `useSignedIn`. */
export function signedInPlace(session = useAuthStore.getState()): Place | null {
  if (!session.user) return null;
  const { tenantId, subLocationId } = session.user;
  return { tenantId, subLocationId: (isSubLocationUser(session) && subLocationId) || null };
}

/** The same for an action that can't do without it. */
export function ownPlace(): Place {
  const place = signedInPlace();
  if (!place) throw new Error('User not authenticated');
  return place;
}

/**
 * The own form of an operation that is written for any place: it looks the place up whenever it is called, and so is made
 * once, for every session. An answer that outlives its session reaches nobody.
 */
export function atOwnPlace<Rest extends unknown[], Answer>(
  operation: (tenantId: Identifier, subLocationId: Branch, ...rest: Rest) => Promise<Answer>,
) {
  return async (...rest: Rest) => {
    const { tenantId, subLocationId } = ownPlace();
    return withinSession(operation(tenantId, subLocationId, ...rest));
  };
}

/** A record goes to the signed-in user's branch, whichever its caller has named. */
export const atOwnBranch = <Sent>(record: Sent) => ({
  ...record,
  subLocationId: ownPlace().subLocationId ?? undefined,
});
