import { useEffect, useEffectEvent } from 'react';
import { useJoinReload } from './reloadWhatIsShown';

/**
 * Reloads the data that a form's values are based on: when it opens with existing values, after a change that
 * was rejected or is in doubt, and after each failed submission, whose errors may be due to stale data.
 *
 * @param setbacks the number of failed submissions
 */
export function useReadAnew(read: () => unknown, setbacks: number, isOpen = true) {
  const latest = useEffectEvent(read);
  useJoinReload(() => isOpen && read());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each setback is a reason to look again.
  useEffect(() => {
    if (isOpen) latest();
  }, [isOpen, setbacks]);
}
