import type { NetworkErrorVariant } from './failures';

interface Target {
  report: (variant: NetworkErrorVariant, retry?: () => void) => void;
  /** Clears the error that was reported with this `retry`, if it is still the latest. */
  withdraw: (retry: () => void) => void;
}

let target: Target | null = null;

/** Reports a network error to the whole app. Ignored if the app isn't mounted. */
export function setImperativeNetworkError(variant: NetworkErrorVariant, retry?: () => void) {
  target?.report(variant, retry);
}

/** Clears an error after its request has succeeded. */
export function withdrawNetworkError(retry: () => void) {
  target?.withdraw(retry);
}

/** Registers the component that shows network errors. Returns a function that unregisters it. */
export function receiveNetworkErrors(receiver: Target): () => void {
  target = receiver;
  return () => {
    if (target === receiver) target = null;
  };
}
