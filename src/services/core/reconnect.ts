import { network } from '@/platform/network';

const listeners = new Set<() => void>();
let isLost = false;

/** Loads that began so soon after a retry belong to it: if they fail again, they wait for their user. */
const RETRY_TIME = 60_000;
let lastRetry = Number.NEGATIVE_INFINITY;

/** Called by whoever notices that the service can or can't be reached. */
export function noteConnection(isThere: boolean) {
  const isBack = isThere && isLost;
  isLost = !isThere;
  if (!isBack) return;
  lastRetry = Date.now();
  for (const retry of [...listeners]) retry();
}

/**
 * Called when a load got no response: an outage may be shorter than the time between two checks.
 *
 * @param begun when the load began
 */
export function noteSilence(begun: number) {
  if (begun - lastRetry > RETRY_TIME) isLost = true;
}

network.onChange(({ isConnected }) => noteConnection(isConnected ?? true));

/** For loads that failed because of the network: they are retried once it is back. Never for changes. */
export function onReconnect(retry: () => void): () => void {
  listeners.add(retry);
  return () => {
    listeners.delete(retry);
  };
}
