import type { NetworkErrorVariant } from './failures';

type Report = (variant: NetworkErrorVariant, retry?: () => void) => void;

let target: Report | null = null;

/** Raises the app-wide connection problem from anywhere. Without an app on screen it is dropped. */
export function setImperativeNetworkError(variant: NetworkErrorVariant, retry?: () => void) {
  target?.(variant, retry);
}

/** Names who shows the app-wide connection problem. Answers how to step down. */
export function receiveNetworkErrors(report: Report): () => void {
  target = report;
  return () => {
    if (target === report) target = null;
  };
}
