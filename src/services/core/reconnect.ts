import { network } from '@/platform/network';

const listeners = new Set<() => void>();
let isLost = false;

/** Called by whoever notices that the service can or can't be reached. */
export function noteConnection(isThere: boolean) {
  const isBack = isThere && isLost;
  isLost = !isThere;
  if (isBack) for (const retry of [...listeners]) retry();
}

network.onChange(({ isConnected }) => noteConnection(isConnected ?? true));

/** For loads that failed because of the network: they are retried once it is back. Never for changes. */
export function onReconnect(retry: () => void): () => void {
  listeners.add(retry);
  return () => {
    listeners.delete(retry);
  };
}
