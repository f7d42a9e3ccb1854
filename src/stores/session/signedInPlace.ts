import type { Identifier } from '@/domain/identifier';
import type { Branch, Place } from '@/services/core/place';
import type { Result } from '@/stores/core/results';
import { withinSession } from '@/utils/sessionScope';
import { useAuthStore } from './useAuthStore';

/** The signed-in user's place; null if nobody is signed in. Components use `useSignedIn`. */
export function signedInPlace(session = useAuthStore.getState()): Place | null {
  if (!session.user) return null;
  const { tenantId, subLocationId } = session.user;
  return { tenantId, subLocationId: (session.isSubLocationUser && subLocationId) || null };
}

/** The same for actions that require it. */
export function ownPlace(refusal = 'User not authenticated'): Place {
  const place = signedInPlace();
  if (!place) throw new Error(refusal);
  return place;
}

export const NOBODY_SIGNED_IN = 'User or tenant not available';

/** For actions that return a result: without a signed-in user, it is a failure. */
export function resultIfSignedIn<Asked extends unknown[]>(action: (...asked: Asked) => Promise<Result>) {
  return async (...asked: Asked): Promise<Result> =>
    signedInPlace() ? action(...asked) : { success: false, message: NOBODY_SIGNED_IN };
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
