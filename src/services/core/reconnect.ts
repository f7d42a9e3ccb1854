import { network } from '@/platform/network';

/** Repeats a load. One that is already under way goes on: then this returns false, as that one may still fail. */
export type Retry = () => unknown;

/** The loads that failed because of the network, and whether each was repeated since. */
const waiting = new Map<Retry, boolean>();
let isLost = false;

/**
 * Called by whoever notices that the service can or can't be reached. After an outage, everything that waits
 * is repeated. An outage may be shorter than the time between two checks, so each load is also repeated once
 * without one; if it fails again, it waits for its user.
 *
 * @param isBack also true after an outage that the health checks may have missed
 */
export function noteConnection(isThere: boolean, isBack = isLost) {
  isLost = !isThere;
  if (isLost) return;
  for (const [retry, wasRepeated] of waiting) {
    if (wasRepeated && !isBack) continue;
    // A phone reports its connection seconds before it carries data, so the retry after an outage doesn't count.
    waiting.set(retry, !isBack);
    if (retry() === false) waiting.set(retry, false);
  }
}

network.onChange(({ isConnected }) => noteConnection(isConnected ?? true));

/**
 * For loads that failed because of the network. Never for changes. The load waits until the returned function
 * is called, which is when it has succeeded or nobody needs it, not when it is repeated.
 */
export function onReconnect(retry: Retry): () => void {
  if (!waiting.has(retry)) waiting.set(retry, false);
  return () => {
    waiting.delete(retry);
  };
}
