import { useShallow } from 'zustand/react/shallow';
import { fullNameOf } from '@/domain/shared/people';
import { signedInPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** After a sign-out, a screen is rendered once more before it unmounts, still for the former user. */
let lastSignedIn = useAuthStore.getState();
useAuthStore.subscribe((state) => {
  if (state.user) lastSignedIn = state;
});

/** The user and place, for everything that requires a session. */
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
        isBranch: state.isSubLocationUser,
        userId: user.id,
        fName: user.fName,
        lName: user.lName,
        userName: fullNameOf(user),
        /** Users without a role get the one with the fewest rights. */
        role: user.tenantUserRole ?? 'attendant',
      };
    }),
  );
}
