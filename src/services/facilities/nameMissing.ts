import { ServiceError } from '@/utils/failures/failures';

/** Passes a failure on; a 404 in these words, whatever the service said. */
export function nameMissing(message: string) {
  return (failure: unknown): never => {
    const isMissing = failure instanceof ServiceError && failure.status === 404;
    throw isMissing ? new ServiceError(message, 'http_error', 404, failure.outcome) : failure;
  };
}
