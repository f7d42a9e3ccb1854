import { useEffect } from 'react';
import { showToast, trackToasts } from '@/stores/ui/overlays';

let isHomeThere = false;
let takeAway: (() => void) | undefined;

/** Shown until the home screen appears, which on fast phones is already there. */
export function announceSignIn(duration: number) {
  if (isHomeThere) return;
  takeAway = trackToasts(() => showToast('Login successful! Redirecting...', 'success', duration));
}

/** For the home screen: hides the message, since the redirect is over. */
export function useEndOfSignInNotice() {
  useEffect(() => {
    isHomeThere = true;
    takeAway?.();
    return () => {
      isHomeThere = false;
    };
  }, []);
}
