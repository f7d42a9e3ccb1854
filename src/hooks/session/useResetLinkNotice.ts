import { useEffect } from 'react';
import { onLinkToApp } from '@/platform/links';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { alert } from '@/stores/ui/overlays';

const RESET_LINK = /\/reset-password(?=[?#]|$)/;

/**
 * If a session is open, the link in a password-reset mail leads to the home tab. This explains why.
 *
 * @param checkSession resolves when it is known who is signed in
 */
export function useResetLinkNotice(checkSession: () => Promise<void>) {
  useEffect(
    () =>
      onLinkToApp(async (address) => {
        if (!RESET_LINK.test(address)) return;
        await checkSession();
        if (!useAuthStore.getState().isAuthenticated) return;
        alert('Reset Password', 'Sign out first to reset your password.');
      }),
    [checkSession],
  );
}
