import { useEffect, useEffectEvent } from 'react';

const reloads = new Set<() => void>();

/**
 * Loads anew all that is on screen: when a change was refused, so that it isn't offered again, when nobody knows whether
 * it was made, so that the user has something to check, after a change in a sheet that may lie over any screen, and when
 * the app comes back after a while. It goes to all, so that no form has to know which lists and figures its change
 * touches.
 */
export function reloadWhatIsShown() {
  for (const reload of [...reloads]) reload();
}

/** Takes part in `reloadWhatIsShown`. `useRefocus` does so by itself, and with it `useLoad` and the lists. */
export function useJoinReload(reload: () => unknown) {
  const latest = useEffectEvent(reload);
  useEffect(() => {
    const listener = () => latest();
    reloads.add(listener);
    return () => {
      reloads.delete(listener);
    };
  }, []);
}
