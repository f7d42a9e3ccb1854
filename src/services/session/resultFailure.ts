import { type ApiResult, ERROR_CODES } from '@/services/core/transport/BaseApiService';
import {
  MAYBE_DONE_TEXT,
  NETWORK_ERROR_TEXTS,
  type NetworkErrorVariant,
  ServiceError,
} from '@/utils/failures/failures';
import { withMore } from '@/utils/values/texts';

/** Converts a failed password request to a form's error. Only the client's own codes are network errors. */
export function resultFailure({ error, isOutcomeUnknown }: ApiResult, fallback: string): ServiceError {
  const variants = Object.keys(ERROR_CODES) as NetworkErrorVariant[];
  const variant = variants.find((one) => ERROR_CODES[one] === error);
  if (isOutcomeUnknown) {
    const text = variant || !error ? MAYBE_DONE_TEXT : `${error} ${MAYBE_DONE_TEXT}`;
    return new ServiceError(text, 'unknown', undefined, 'unknown');
  }
  return variant
    ? new ServiceError(NETWORK_ERROR_TEXTS[variant], ERROR_CODES[variant], undefined, 'notSent')
    : new ServiceError(error || fallback, 'http_error', undefined, 'refused');
}

/** A failed change of the password. If it may have gone through, the message says how to find out. */
export function passwordFailure(failure: unknown): unknown {
  if (!(failure instanceof ServiceError) || failure.outcome !== 'unknown') return failure;
  const { message, networkCode, status, outcome } = failure;
  const text = withMore(message, 'Try signing in with the new password.');
  return new ServiceError(text, networkCode, status, outcome);
}
