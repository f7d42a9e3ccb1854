import { useEffect, useEffectEvent } from 'react';

const reloads = new Set<() => void>();

/**
 * Loads anew all that is on screen, for when nobody knows whether a change was made: the user needs something to check.
 * It goes to all, so that no form has to know which lists and figures its change touches.
 */
export function reloadWhatIsShown() {
  for (const reload of [...reloads]) reload();
}

/** Takes part in `reloadWhatIsShown`. `useLoad` and `useRefocus` do so by themselves. */
export function useReloadWhenInDoubt(reload: () => unknown) {
  const latest = useEffectEvent(reload);
  useEffect(() => {
    const listener = () => latest();
    reloads.add(listener);
    return () => {
      reloads.delete(listener);
    };
  }, []);
}
