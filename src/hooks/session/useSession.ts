import { useShallow } from 'zustand/react/shallow';
import { signedInPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** The user and place, for components that also render without a session. Features use `useSignedIn`. */
export function useSession() {
  return useAuthStore(
    useShallow((state) => ({
      userId: state.user?.id ?? null,
      tenantId: state.user?.tenantId ?? null,
      /** Null for the main location. */
      subLocationId: signedInPlace(state)?.subLocationId ?? null,
      /** Users without a role get the one with the fewest rights. */
      role: state.user?.tenantUserRole ?? 'attendant',
      isBranch: state.isSubLocationUser,
    })),
  );
}
