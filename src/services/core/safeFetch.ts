import { gatewayFailure, NETWORK_ERROR_TEXTS, ServiceError } from '@/utils/failures/failures';
import { isAbort, isConnected, type Outgoing, readJson, refusalMessage, sendRequest } from './request';

export const offlineFailure = () =>
  new ServiceError("You're offline. Check your Wi-Fi or mobile data and try again.", 'offline');

/** Sends a request of a feature's client; only a request without an answer fails, with a failure of a known kind. */
export async function safeFetch(address: string, outgoing?: Outgoing): Promise<Response> {
  try {
    return await sendRequest(address, outgoing);
  } catch (failure) {
    if (isAbort(failure)) throw new ServiceError('The server took too long to respond.', 'timeout');
    if (!(await isConnected())) throw offlineFailure();
    throw new ServiceError(NETWORK_ERROR_TEXTS.server, 'server_unreachable');
  }
}

/** Fails unless the service accepted the request. */
export async function requireSuccess(reply: Response, fallback: string): Promise<void> {
  if (reply.ok) return;
  const variant = gatewayFailure(reply.status);
  const message = variant
    ? NETWORK_ERROR_TEXTS[variant]
    : (refusalMessage(await readJson(reply)) ?? `${fallback} (HTTP ${reply.status})`);
  throw new ServiceError(message, 'http_error', reply.status);
}

/** The accepted request's answer, for callers that read it. */
export async function parseOrThrow<T>(reply: Response, fallback = 'Request failed'): Promise<T> {
  await requireSuccess(reply, fallback);
  const answer = await readJson(reply);
  // What the reader of an unreadable answer says is not for users.
  if (answer === undefined) throw new ServiceError(fallback, 'unknown');
  return answer as T;
}
