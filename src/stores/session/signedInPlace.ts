import type { Place } from '@/services/core/place';
import { isSubLocationUser, useAuthStore } from './useAuthStore';

/** Where the user works who is signed in at this moment; null with nobody there. Components use `useSignedIn`. */
export function signedInPlace(): Place | null {
  const session = useAuthStore.getState();
  if (!session.user) return null;
  const { tenantId, subLocationId } = session.user;
  return { tenantId, subLocationId: (isSubLocationUser(session) && subLocationId) || null };
}

/** The same for an action that can't do without it. */
export function ownPlace(): Place {
  const place = signedInPlace();
  if (!place) throw new Error('You must be logged in');
  return place;
}

/** A record goes to the signed-in user's branch, whichever its caller has named. */
export const atOwnBranch = <Sent>(record: Sent) => ({
  ...record,
  subLocationId: ownPlace().subLocationId ?? undefined,
});
