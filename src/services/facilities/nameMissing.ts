import { isMissing, outcomeOf, ServiceError } from '@/utils/failures/failures';

/** Passes a failure on; a 404 in these words, whatever the service said. */
export function nameMissing(message: string) {
  return (failure: unknown): never => {
    throw isMissing(failure) ? new ServiceError(message, 'http_error', 404, outcomeOf(failure)) : failure;
  };
}
