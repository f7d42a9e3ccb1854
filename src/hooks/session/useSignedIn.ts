import { useShallow } from 'zustand/react/shallow';
import { fullNameOf } from '@/domain/shared/people';
import { signedInPlace } from '@/stores/session/signedInPlace';
import { isSubLocationUser, useAuthStore } from '@/stores/session/useAuthStore';

/** A screen is drawn once more on its way out after a sign-out, and then still belongs to whoever opened it. */
let lastSignedIn = useAuthStore.getState();
useAuthStore.subscribe((state) => {
  if (state.user) lastSignedIn = state;
});

/** Who works where, for everything behind the sign-in: the place of its requests and the names that they carry. */
export function useSignedIn() {
  return useAuthStore(
    useShallow((current) => {
      const state = current.user ? current : lastSignedIn;
      const { user } = state;
      const place = signedInPlace(state);
      if (!user || !place)
        throw new Error('A screen for signed-in users was opened before anybody signed in');
      return {
        ...place,
        isBranch: isSubLocationUser(state),
        userId: user.id,
        fName: user.fName,
        lName: user.lName,
        userName: fullNameOf(user),
        /** A record without a role counts as the least of them. */
        role: user.tenantUserRole ?? 'attendant',
      };
    }),
  );
}
