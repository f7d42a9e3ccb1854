import { useShallow } from 'zustand/react/shallow';
import { isSubLocationUser, useAuthStore } from '@/stores/session/useAuthStore';

/** Who works where: what a feature's hook binds its requests to. */
export function useSession() {
  return useAuthStore(
    useShallow((state) => ({
      userId: state.user?.id ?? null,
      tenantId: state.user?.tenantId ?? null,
      /** Null at the main location. */
      subLocationId: (isSubLocationUser(state) && state.user?.subLocationId) || null,
      /** A record without a role counts as the least of them. */
      role: state.user?.tenantUserRole ?? 'attendant',
      isBranch: isSubLocationUser(state),
    })),
  );
}
