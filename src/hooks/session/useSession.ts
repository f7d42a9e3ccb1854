import { useShallow } from 'zustand/react/shallow';
import { signedInPlace } from '@/stores/session/signedInPlace';
import { isSubLocationUser, useAuthStore } from '@/stores/session/useAuthStore';

/** Who works where: for what is also drawn while nobody is signed in. A feature takes `useSignedIn`. */
export function useSession() {
  return useAuthStore(
    useShallow((state) => ({
      userId: state.user?.id ?? null,
      tenantId: state.user?.tenantId ?? null,
      /** Null at the main location. */
      subLocationId: signedInPlace(state)?.subLocationId ?? null,
      /** A record without a role counts as the least of them. */
      role: state.user?.tenantUserRole ?? 'attendant',
      isBranch: isSubLocationUser(state),
    })),
  );
}
