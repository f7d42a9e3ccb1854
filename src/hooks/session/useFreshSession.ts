import { useEffect } from 'react';
import { reloadWhatIsShown, useJoinReload } from '@/hooks/data/forms/reloadWhatIsShown';
import { appState } from '@/platform/appState';
import { noteChange } from '@/services/core/underWay';
import { refreshSession } from '@/stores/session/refreshSession';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { timeSince } from '@/utils/values/dates';

/** A shorter absence, such as a look at a message, counts for nothing. */
const LONG_AWAY = 30_000;

const STAND_IN_PERIOD = 15_000;

/**
 * Keeps a session true for as long as it lasts. A sign-in brings it up to date; later it is read anew at the app's start,
 * whenever the app comes back from the background, and with all that is on screen: a change may have been refused because
 * the user has another role by now. A business record that hasn't come is asked for until it is there.
 *
 * @param checkSession settles when it is known who is signed in
 */
export function useFreshSession(checkSession: () => Promise<void>) {
  useEffect(() => {
    checkSession().then(refreshSession);
  }, [checkSession]);
  useJoinReload(refreshSession);

  // At the app's start, who was signed in is known a little before the token is.
  const isStandIn = useAuthStore(({ token, tenant }) => token !== null && tenant?.isStandIn === true);
  useEffect(() => {
    if (!isStandIn) return;
    refreshSession();
    const timer = setInterval(refreshSession, STAND_IN_PERIOD);
    return () => clearInterval(timer);
  }, [isStandIn]);

  useEffect(() => {
    let leftAt: number | null = null;
    return appState.onChange((isInFront) => {
      const wasLong = leftAt !== null && timeSince(leftAt) >= LONG_AWAY;
      leftAt = isInFront ? null : (leftAt ?? Date.now());
      if (!isInFront || !wasLong) return;
      // Others may have changed anything, and a question from before may hang on a connection that is gone.
      noteChange();
      reloadWhatIsShown();
    });
  }, []);
}
