import { useEffect, useEffectEvent } from 'react';
import { useJoinReload } from './reloadWhatIsShown';

/**
 * Reloads the data that a form's values are based on: when it opens with existing values, after a change that
 * was rejected or is in doubt, and after each failed submission, whose errors may be due to stale data.
 *
 * @param read gets whether the user looks at the form, as in `reloadWhatIsShown`
 * @param reason another one also reloads the data: the number of failed submissions, or a record's id
 */
export function useReadAnew(read: (isTold: boolean) => unknown, reason: unknown) {
  const latest = useEffectEvent(read);
  useJoinReload(read);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new reason reloads the data.
  useEffect(() => {
    latest(true);
  }, [reason]);
}
