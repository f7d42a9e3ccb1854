import type { LoadFailure } from '@/utils/failures/loadFailure';

/** The data on screen couldn't be reloaded: nothing can be booked on it until a retry succeeds. */
export interface FailedReload {
  message: string;
  /** A retry is in progress. */
  isRetrying: boolean;
  retry: () => unknown;
}

export const failedReloadOf = (
  failure: LoadFailure | null,
  isRetrying: boolean,
  retry: () => unknown,
): FailedReload | null => failure && { message: failure.message, isRetrying, retry };
