import { network } from '@/platform/network';

const listeners = new Set<() => void>();
let isLost = false;

/** How long loads aren't retried by themselves again: those that still fail wait for their user. */
const PAUSE = 5 * 60_000;
let lastRetry = Number.NEGATIVE_INFINITY;

/** Called by whoever notices that the service can or can't be reached. */
export function noteConnection(isThere: boolean) {
  const isBack = isThere && isLost;
  isLost = !isThere;
  if (!isBack) return;
  lastRetry = Date.now();
  for (const retry of [...listeners]) retry();
}

/** Called when a load got no response: an outage may be shorter than the time between two checks. */
export function noteSilence() {
  if (Date.now() - lastRetry > PAUSE) isLost = true;
}

network.onChange(({ isConnected }) => noteConnection(isConnected ?? true));

/** For loads that failed because of the network: they are retried once it is back. Never for changes. */
export function onReconnect(retry: () => void): () => void {
  listeners.add(retry);
  return () => {
    listeners.delete(retry);
  };
}
