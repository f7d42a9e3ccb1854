import { gatewayFailure, NETWORK_ERROR_TEXTS, ServiceError } from '@/utils/failures/failures';
import { readRecord } from '@/utils/values/records';
import { isAbort, isConnected, type Outgoing, readBody, refusalMessage, sendRequest } from './request';

export const OFFLINE_TEXT = "You're offline. Check your Wi-Fi or mobile data and try again.";

/** Sends a feature's request. Throws only if there is no response, with an error of a known kind. */
export async function safeFetch(address: string, outgoing?: Outgoing): Promise<Response> {
  try {
    return await sendRequest(address, outgoing);
  } catch (failure) {
    if (isAbort(failure)) throw new ServiceError('The server took too long to respond.', 'timeout');
    if (!(await isConnected())) throw new ServiceError(OFFLINE_TEXT, 'offline');
    throw new ServiceError(NETWORK_ERROR_TEXTS.server, 'server_unreachable');
  }
}

/** The response; undefined if it can't be parsed. Throws if the status or the body reports a failure. */
export async function acceptedAnswer(reply: Response, fallback: string): Promise<unknown> {
  return (await acceptedBody(reply, fallback)).json;
}

async function acceptedBody(reply: Response, fallback: string) {
  const body = await readBody(reply);
  const answer = body.json;
  if (reply.ok && readRecord(answer).success !== false) return body;
  const variant = gatewayFailure(reply.status);
  const message = variant
    ? NETWORK_ERROR_TEXTS[variant]
    : (refusalMessage(answer) ?? (reply.ok ? fallback : `${fallback} (HTTP ${reply.status})`));
  throw new ServiceError(message, 'http_error', reply.status);
}

/** The response to an accepted request. Throws if it can't be parsed. */
export async function parseOrThrow<T>(reply: Response, fallback = 'Request failed'): Promise<T> {
  const { json: answer, isTorn } = await acceptedBody(reply, fallback);
  if (isTorn) throw new ServiceError(NETWORK_ERROR_TEXTS.server, 'server_unreachable');
  // The parser's own message isn't for users.
  if (answer === undefined) throw new ServiceError(fallback, 'unknown');
  return answer as T;
}
