import { useEffect, useEffectEvent } from 'react';
import { useJoinReload } from './reloadWhatIsShown';

/**
 * Reads anew what a form's entries rest on: when it opens with entries from before, after a change that was refused or
 * may have gone through, and after each press that came to nothing, since the form itself may have refused what is right
 * by now.
 *
 * @param setbacks how many presses have come to nothing
 */
export function useReadAnew(read: () => unknown, setbacks: number, isOpen = true) {
  const latest = useEffectEvent(read);
  useJoinReload(() => isOpen && read());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each setback is a reason to look again.
  useEffect(() => {
    if (isOpen) latest();
  }, [isOpen, setbacks]);
}
