import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import { withinSession } from '@/utils/sessionScope';
import { useAuthStore } from './useAuthStore';

/** The signed-in user's place; null if nobody is signed in. Components use `useSignedIn`. */
export function signedInPlace(session = useAuthStore.getState()): Place | null {
  if (!session.user) return null;
  const { tenantId, subLocationId } = session.user;
  return { tenantId, subLocationId: (session.isSubLocationUser && subLocationId) || null };
}

/** The same for actions that require it. */
export function ownPlace(): Place {
  const place = signedInPlace();
  if (!place) throw new Error('User not authenticated');
  return place;
}

/**
 * Binds an operation to the signed-in user's place, which is looked up at each call, so that it can be
 * created once for all sessions. Responses that arrive after the session's end are dropped.
 */
export function atOwnPlace<Rest extends unknown[], Answer>(
  operation: (tenantId: Identifier, subLocationId: Branch, ...rest: Rest) => Promise<Answer>,
) {
  return async (...rest: Rest) => {
    const { tenantId, subLocationId } = ownPlace();
    return withinSession(operation(tenantId, subLocationId, ...rest));
  };
}

/** Sets the record's branch to the signed-in user's, whatever the caller has set. */
export const atOwnBranch = <Sent>(record: Sent) => ({
  ...record,
  subLocationId: ownPlace().subLocationId ?? undefined,
});
