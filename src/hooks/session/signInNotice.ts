import { useEffect } from 'react';
import { showToast, trackToasts } from '@/stores/core/overlays';

let isHomeThere = false;
let takeAway: (() => void) | undefined;

/** Bridges the wait for the home screen, which on a quick phone is there first. */
export function announceSignIn(duration: number) {
  if (isHomeThere) return;
  takeAway = trackToasts(() => showToast('Login successful! Redirecting...', 'success', duration));
}

/** For the home screen: once it is there, nobody is being redirected any more. */
export function useEndOfSignInNotice() {
  useEffect(() => {
    isHomeThere = true;
    takeAway?.();
    return () => {
      isHomeThere = false;
    };
  }, []);
}
