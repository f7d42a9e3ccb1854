import type { Place } from '@/services/core/place';
import { isSubLocationUser, useAuthStore } from './useAuthStore';

/** Where the user works who is signed in at this moment; null with nobody there. Components use `useSignedIn`. */
export function signedInPlace(): Place | null {
  const session = useAuthStore.getState();
  if (!session.user) return null;
  const { tenantId, subLocationId } = session.user;
  return { tenantId, subLocationId: (isSubLocationUser(session) && subLocationId) || null };
}
