import type { LoadFailure } from '@/utils/failures/loadFailure';

/** The data on screen couldn't be reloaded: nothing can be booked on it until a retry succeeds. */
export interface Unread {
  message: string;
  /** A retry is in progress. */
  isReading: boolean;
  retry: () => unknown;
}

export const unreadAfter = (
  failure: LoadFailure | null,
  isReading: boolean,
  retry: () => unknown,
): Unread | null => failure && { message: failure.message, isReading, retry };
