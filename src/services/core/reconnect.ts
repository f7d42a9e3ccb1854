import { network } from '@/platform/network';

const listeners = new Set<() => void>();
let isLost = false;

/** Hears whether the service can be reached, from whoever finds out. */
export function noteConnection(isThere: boolean) {
  const isBack = isThere && isLost;
  isLost = !isThere;
  if (isBack) for (const retry of [...listeners]) retry();
}

network.onChange(({ isConnected }) => noteConnection(isConnected ?? true));

/** For loads that a gap in the network has made fail: they are tried again once it has closed. Never for changes. */
export function onReconnect(retry: () => void): () => void {
  listeners.add(retry);
  return () => {
    listeners.delete(retry);
  };
}
