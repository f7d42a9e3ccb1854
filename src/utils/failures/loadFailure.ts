import { classifyNetworkError, failureText, type NetworkErrorVariant } from './failures';

/** Why a load failed, as screens show it. */
export interface LoadFailure {
  /** Which connection problem it was, if it was one. */
  networkError: NetworkErrorVariant | null;
  message: string;
}

export function toLoadFailure(reason: unknown, fallback: string): LoadFailure {
  return { networkError: classifyNetworkError(reason), message: failureText(reason, fallback) };
}
