import { isMissing } from '@/utils/failures/failures';

/** Replaces the message of a 404 response, and rethrows all errors. */
export function nameMissing(message: string) {
  return (failure: unknown): never => {
    if (isMissing(failure)) failure.message = message;
    throw failure;
  };
}
