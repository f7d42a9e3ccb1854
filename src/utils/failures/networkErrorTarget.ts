import type { NetworkErrorVariant } from './failures';

interface Target {
  report: (variant: NetworkErrorVariant, retry?: () => void) => void;
  /** Forgets the problem that `retry` was reported with, if it is still the last one. */
  withdraw: (retry: () => void) => void;
}

let target: Target | null = null;

/** Raises the app-wide connection problem from anywhere. Without an app on screen it is dropped. */
export function setImperativeNetworkError(variant: NetworkErrorVariant, retry?: () => void) {
  target?.report(variant, retry);
}

/** Takes a problem back, since what it came from has succeeded meanwhile. */
export function withdrawNetworkError(retry: () => void) {
  target?.withdraw(retry);
}

/** Names who shows the app-wide connection problem. Returns a function that unregisters it. */
export function receiveNetworkErrors(receiver: Target): () => void {
  target = receiver;
  return () => {
    if (target === receiver) target = null;
  };
}
