import { API_CONFIG } from '../addresses/endpoints';
import { secureStorage } from '../secureStorage';
import { readJson, refusalMessage, sendRequest } from './request';

export interface ClientReply<T = unknown> {
  status: number;
  data: T;
}

/** `response` is set if the service responded. */
export class ClientError extends Error {
  constructor(
    message: string,
    readonly response?: ClientReply,
  ) {
    super(message);
    this.name = 'ClientError';
  }
}

interface ClientOptions {
  headers?: Record<string, string>;
}

/** Returns the raw response and sends cookies. There is no timeout besides the platform's own. */
async function send<T>(
  method: string,
  path: string,
  body: unknown,
  { headers }: ClientOptions = {},
): Promise<ClientReply<T>> {
  const token = await secureStorage.getToken();
  const reply = await sendRequest(API_CONFIG.BASE_URL + path, {
    method,
    body: body === undefined ? undefined : JSON.stringify(body),
    headers: {
      ...API_CONFIG.DEFAULT_HEADERS,
      ...headers,
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    credentials: 'include',
    timeoutMs: null,
  });
  const answer = { status: reply.status, data: (await readJson(reply)) as T };
  if (reply.ok) return answer;
  throw new ClientError(
    refusalMessage(answer.data) ?? `Request failed with status code ${reply.status}`,
    answer,
  );
}

/** A client that returns raw responses. Unused so far. */
export const apiClient = {
  get: <T>(path: string, options?: ClientOptions) => send<T>('GET', path, undefined, options),
  delete: <T>(path: string, options?: ClientOptions) => send<T>('DELETE', path, undefined, options),
  post: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('POST', path, body, options),
  put: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('PUT', path, body, options),
  patch: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('PATCH', path, body, options),
};
