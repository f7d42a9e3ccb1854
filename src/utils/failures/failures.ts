export type NetworkErrorVariant = 'offline' | 'timeout' | 'server';

export type NetworkCode = 'timeout' | 'offline' | 'server_unreachable' | 'unknown' | 'http_error';

/** What became of a failed change: it was never sent, the service refused it, or it is unknown. */
export type Outcome = 'notSent' | 'refused' | 'unknown';

/** The failure of a request: its message is the text for the user, its kind tells what went wrong. */
export class ServiceError extends Error {
  constructor(
    message: string,
    readonly networkCode: NetworkCode,
    readonly status?: number,
    /** Only a failed change has one. */
    readonly outcome?: Outcome,
  ) {
    super(message);
    this.name = 'ServiceError';
  }
}

/** Puts one more sentence behind a message, which may come without its full stop. */
export const withMore = (message: string, sentence: string) =>
  `${message.trim().replace(/[^.!?]$/, '$&.')} ${sentence}`;

/** The failure of a change that the app itself didn't send. */
export const notSent = (message: string) => new ServiceError(message, 'unknown', undefined, 'notSent');

/**
 * The failure of a change whose record turned out to be outdated when it was read again just before sending. It counts as
 * a refusal by the service, after which everything on screen is reloaded.
 */
export const overtaken = (message: string) => new ServiceError(message, 'unknown', undefined, 'refused');

/** Whether the service has answered that there is no such record. */
export const isMissing = (failure: unknown) => failure instanceof ServiceError && failure.status === 404;

/** The outcome of a failed change, also when its error was wrapped in another one as its `cause`. */
export function outcomeOf(failure: unknown): Outcome | undefined {
  if (failure instanceof ServiceError) return failure.outcome;
  return failure instanceof Error ? outcomeOf(failure.cause) : undefined;
}

/** The full-screen texts for each connection problem. */
export const NETWORK_ERROR_TEXTS: Record<NetworkErrorVariant, string> = {
  offline: "Looks like you're offline. Check your Wi-Fi or mobile data and try again.",
  timeout: 'The server took too long to respond. Please check your connection and try again.',
  server: "We couldn't reach our servers. Please try again in a moment.",
};

/** For a change whose outcome nobody knows: the request left, but no answer came back. */
export const MAYBE_DONE_TEXT = 'This may have gone through. Check before you try again.';

const GATEWAY_FAILURES: Record<number, NetworkErrorVariant> = {
  502: 'server',
  503: 'server',
  504: 'timeout',
};

/** The connection problem that a status stands for: a gateway got no answer from the service, or none in time. */
export function gatewayFailure(status = 0): NetworkErrorVariant | null {
  return GATEWAY_FAILURES[status] ?? null;
}

const VARIANTS: Partial<Record<NetworkCode, NetworkErrorVariant>> = {
  offline: 'offline',
  timeout: 'timeout',
  server_unreachable: 'server',
};

// Read from the top, so the order breaks ties: "gateway timeout" is a time-out.
const PHRASES: [NetworkErrorVariant, string[]][] = [
  [
    'offline',
    [
      'network_error',
      'network request failed',
      'networkerror',
      'network error',
      'no internet',
      'offline',
      'net::err_internet_disconnected',
      'net::err_network_changed',
      'econnrefused',
      'enotfound',
      'etimedout',
    ],
  ],
  [
    'timeout',
    ['timed out', 'timeout', 'net::err_connection_timed_out', 'aborted', 'aborterror', 'econnaborted'],
  ],
  [
    'server',
    [
      'server_unreachable',
      'failed to fetch',
      "couldn't reach",
      'could not reach',
      'server is not responding',
      'net::err_connection_refused',
      'net::err_connection_reset',
      'net::err_name_not_resolved',
      'bad gateway',
      'service unavailable',
      'gateway timeout',
    ],
  ],
];

/**
 * Classifies a failure as a connection problem, or none. A failure's own kind decides if it has one: a refusal is never
 * called a network problem, whatever its wording. Only plain texts and foreign errors are matched by phrases.
 */
export function classifyNetworkError(failure: unknown): NetworkErrorVariant | null {
  if (failure instanceof ServiceError) {
    return VARIANTS[failure.networkCode] ?? gatewayFailure(failure.status);
  }
  const text = failureWords(failure);
  return PHRASES.find(([, phrases]) => phrases.some((phrase) => text.includes(phrase)))?.[0] ?? null;
}

function failureWords(failure: unknown): string {
  const record = (typeof failure === 'object' && failure !== null ? failure : {}) as Record<string, unknown>;
  const parts = [record.message, record.name, record.code, record.networkCode, record.error, asText(failure)];
  return parts
    .filter((part) => typeof part === 'string' && part !== '')
    .join(' ')
    .toLowerCase();
}

function asText(value: unknown): string {
  if (value === undefined || value === null) return '';
  try {
    return String(value);
  } catch {
    return '';
  }
}

/** The text of a failure for the user: its own message, or the fallback where it has none. */
export function failureText(failure: unknown, fallback: string): string {
  const message = typeof failure === 'string' ? failure : (failure as { message?: unknown } | null)?.message;
  return typeof message === 'string' && message.trim() !== '' ? message : fallback;
}
