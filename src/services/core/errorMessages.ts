const TEXTS = {
  UNKNOWN: 'Something unexpected happened. Please try again.',
  UNAUTHORIZED: 'Your session has expired. Please log in again.',
  FORBIDDEN: "You don't have permission to perform this action.",
  NOT_FOUND: 'The requested item could not be found.',
  RATE_LIMIT: 'Too many requests. Please wait a moment and try again.',
  SERVER: 'Something went wrong on our end. Please try again in a moment.',
  TIMEOUT: 'The request took too long. Please try again.',
  NETWORK: "We couldn't reach our servers. Please check your internet connection and try again.",
} as const;

const STATUS_TEXTS: Record<number, string> = {
  401: TEXTS.UNAUTHORIZED,
  403: TEXTS.FORBIDDEN,
  404: TEXTS.NOT_FOUND,
  429: TEXTS.RATE_LIMIT,
};

const NETWORK_PHRASES = [
  'network request failed',
  'failed to fetch',
  'networkerror',
  'network error',
  'could not connect',
  'connection refused',
  'connection reset',
  "can't reach host",
  'cannot reach host',
  'hostname could not be found',
  'no internet',
  'offline',
];

interface Failure {
  name?: unknown;
  message?: unknown;
  status?: number;
  response?: { status?: number };
}

/** The message for errors without a usable one from the service. */
export function getErrorMessage(failure: Failure | null | undefined): string {
  if (!failure) return TEXTS.UNKNOWN;
  const status = failure.status ?? failure.response?.status ?? 0;
  if (STATUS_TEXTS[status]) return STATUS_TEXTS[status];
  if (status >= 500) return TEXTS.SERVER;
  if (failure.name === 'AbortError') return TEXTS.TIMEOUT;
  // The text of a rejection must not turn it into a network error.
  if (!status && isNetworkError(failure)) return TEXTS.NETWORK;
  return isUsableMessage(failure.message) ? failure.message.trim() : TEXTS.UNKNOWN;
}

export function isNetworkError(failure: Failure | null | undefined): boolean {
  if (!failure) return false;
  if (failure.name === 'AbortError') return true;
  if ((failure.status ?? failure.response?.status ?? 0) >= 500) return false;
  const message = String(failure.message ?? '').toLowerCase();
  return NETWORK_PHRASES.some((phrase) => message.includes(phrase));
}

/** Whether a text is short and free of URLs, and so probably meant for users. */
export function isUsableMessage(message: unknown): message is string {
  if (typeof message !== 'string') return false;
  const { length } = message.trim();
  return length > 0 && length < 200 && !/https?:\/\//i.test(message);
}
