import { useEffect } from 'react';
import { reloadWhatIsShown } from '@/hooks/data/forms/useReloadWhenInDoubt';
import { appState } from '@/platform/appState';
import { refreshSession } from '@/stores/session/refreshSession';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** A shorter absence, such as a look at a message, counts for nothing. */
const LONG_AWAY = 30_000;

const STAND_IN_PERIOD = 15_000;

/**
 * Keeps a session true for as long as it lasts. At its start, and whenever the app comes back from the background, it
 * reads anew who the user is; a return also counts as one to the screen in view. A business record that hasn't come is
 * asked for until it is there.
 */
export function useFreshSession() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isStandIn = useAuthStore((state) => state.tenant?.isStandIn ?? false);

  useEffect(() => {
    if (!isAuthenticated) return;
    refreshSession();
    if (!isStandIn) return;
    const timer = setInterval(refreshSession, STAND_IN_PERIOD);
    return () => clearInterval(timer);
  }, [isAuthenticated, isStandIn]);

  useEffect(() => {
    let leftAt: number | null = null;
    return appState.onChange((isInFront) => {
      const wasLong = leftAt !== null && Date.now() - leftAt >= LONG_AWAY;
      leftAt = isInFront ? null : (leftAt ?? Date.now());
      if (!isInFront || !wasLong) return;
      refreshSession();
      reloadWhatIsShown();
    });
  }, []);
}
