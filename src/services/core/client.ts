import { askBeforeLeaving } from '@/platform/leaving';
import {
  classifyNetworkError,
  isMissing,
  MAYBE_DONE_TEXT,
  ServiceError,
  withMore,
} from '@/utils/failures/failures';
import { withinSession } from '@/utils/sessionScope';
import { API_CONFIG } from './addresses/endpoints';
import { getAuthHeaders } from './authHeaders';
import { type Query, upToNow, withQuery } from './path';
import { isConnected, type Outgoing } from './transport/request';
import { acceptedAnswer, OFFLINE_TEXT, parseOrThrow, safeFetch } from './transport/safeFetch';
import { noteChange } from './underWay';

export interface Reading {
  query?: Query;
  /** What the user reads when the service refuses without giving a reason. */
  fallback: string;
  timeoutMs?: number;
  signal?: AbortSignal;
  /** For an answer that must never come from a cache. */
  cache?: 'no-store';
  /** For a question about a given token; the session's unless named. */
  token?: string | null;
}

interface Change {
  /** Sent as JSON, or as it is when it's a form with files. */
  body?: unknown;
  query?: Query;
  fallback: string;
  timeoutMs?: number;
}

/** Reads from the service in the name of the signed-in user. */
export async function read<T>(path: string, { query, fallback, token, ...options }: Reading): Promise<T> {
  const address = API_CONFIG.BASE_URL + withQuery(path, upToNow(query));
  const headers = token === undefined ? await getAuthHeaders() : API_CONFIG.getHeaders(token);
  const reply = await safeFetch(address, { ...options, headers });
  return parseOrThrow<T>(reply, fallback);
}

/**
 * Changes something at the service. Once the service has accepted, the change has happened: an answer that can't be
 * read is undefined, not a failure. A failure tells its `outcome`; an unknown one says that it may have gone through.
 * One that outlives its session is no longer sent, and never settles: what follows from it, a message or a next step,
 * would come to whoever signed in since.
 */
export async function change<T = unknown>(
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE',
  path: string,
  { body, query, fallback, timeoutMs }: Change,
): Promise<T | undefined> {
  const [isOnline, headers] = await withinSession(Promise.all([isConnected(), getAuthHeaders()]));
  if (!isOnline) throw new ServiceError(OFFLINE_TEXT, 'offline', undefined, 'notSent');
  const isForm = body instanceof FormData;
  // The platform writes a form's content type itself, with the boundary between its fields.
  if (isForm) delete headers['Content-Type'];
  const payload = isForm || body === undefined ? body : JSON.stringify(body);
  const stopAsking = askBeforeLeaving();
  const answer = send<T>(withQuery(path, query), { method, headers, body: payload, timeoutMs }, fallback);
  return withinSession(answer.finally(stopAsking));
}

async function send<T>(path: string, outgoing: Outgoing, fallback: string): Promise<T | undefined> {
  noteChange(path);
  try {
    return (await acceptedAnswer(await safeFetch(API_CONFIG.BASE_URL + path, outgoing), fallback)) as
      | T
      | undefined;
  } catch (failure) {
    throw withOutcome(failure);
  } finally {
    noteChange(path);
  }
}

/** Only the service's own no rules out that a change which has left was made: it may break down after booking. */
function withOutcome(failure: unknown): ServiceError {
  if (!(failure instanceof ServiceError))
    return new ServiceError(MAYBE_DONE_TEXT, 'unknown', undefined, 'unknown');
  const { message, networkCode, status } = failure;
  if (status !== undefined && status < 500) return new ServiceError(message, networkCode, status, 'refused');
  const text = classifyNetworkError(failure) ? MAYBE_DONE_TEXT : withMore(message, MAYBE_DONE_TEXT);
  return new ServiceError(text, networkCode, status, 'unknown');
}

/** Ends the question for a record that may well not exist: `read(…).then(readShelf, nullIfMissing)`. */
export function nullIfMissing(failure: unknown): null {
  if (isMissing(failure)) return null;
  throw failure;
}
