import { classifyNetworkError, failureText, type NetworkErrorVariant } from './failures';

/** Why a load failed, for display. */
export interface LoadFailure {
  /** The kind of network error, if it was one. */
  networkError: NetworkErrorVariant | null;
  message: string;
}

export function toLoadFailure(reason: unknown): LoadFailure {
  return { networkError: classifyNetworkError(reason), message: failureText(reason) };
}
