import { classifyNetworkError, NETWORK_ERROR_TEXTS } from '@/utils/failures/failures';

/** The text for a failed password request, whose connection problems come as bare codes. */
export function resultMessage(error: string | undefined, fallback: string): string {
  const variant = classifyNetworkError(error);
  return variant ? NETWORK_ERROR_TEXTS[variant] : error || fallback;
}
