import { isMissing, outcomeOf, ServiceError } from '@/utils/failures/failures';

/** Replaces the message of a 404 response, and rethrows all other errors unchanged. */
export function nameMissing(message: string) {
  return (failure: unknown): never => {
    throw isMissing(failure) ? new ServiceError(message, 'http_error', 404, outcomeOf(failure)) : failure;
  };
}
