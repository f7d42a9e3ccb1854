import type { NetworkErrorVariant } from './failures';

interface Target {
  report: (variant: NetworkErrorVariant, retry?: () => void) => void;
  /** Clears the problem that was reported with this `retry`, if it is still the latest. */
  withdraw: (retry: () => void) => void;
}

let target: Target | null = null;

/** Raises the app-wide connection problem from anywhere. Without an app on screen it is dropped. */
export function setImperativeNetworkError(variant: NetworkErrorVariant, retry?: () => void) {
  target?.report(variant, retry);
}

/** Clears a problem whose request has succeeded since. */
export function withdrawNetworkError(retry: () => void) {
  target?.withdraw(retry);
}

/** Registers what shows the app-wide connection problem. Returns a function that unregisters it. */
export function receiveNetworkErrors(receiver: Target): () => void {
  target = receiver;
  return () => {
    if (target === receiver) target = null;
  };
}
