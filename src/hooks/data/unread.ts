import type { LoadFailure } from '@/utils/failures/loadFailure';

/** What is on screen couldn't be read anew: nothing can be booked on it until another try succeeds. */
export interface Unread {
  message: string;
  /** Another try is under way. */
  isReading: boolean;
  retry: () => unknown;
}

export const unreadAfter = (
  failure: LoadFailure | null,
  isReading: boolean,
  retry: () => unknown,
): Unread | null => failure && { message: failure.message, isReading, retry };
