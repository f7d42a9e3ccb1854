import { API_CONFIG } from '../addresses/endpoints';
import { secureStorage } from '../secureStorage';
import { readJson, refusalMessage, sendRequest } from './request';

export interface ClientReply<T = unknown> {
  status: number;
  data: T;
}

/** The client's own failure: `response` is there when the service answered. */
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

/** Shows its callers the raw reply and sends cookies along. It waits for an answer as long as the platform does. */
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

/** One more way to the service, for callers that want its raw reply. Nothing in the app uses it yet. */
export const apiClient = {
  get: <T>(path: string, options?: ClientOptions) => send<T>('GET', path, undefined, options),
  delete: <T>(path: string, options?: ClientOptions) => send<T>('DELETE', path, undefined, options),
  post: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('POST', path, body, options),
  put: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('PUT', path, body, options),
  patch: <T>(path: string, body?: unknown, options?: ClientOptions) => send<T>('PATCH', path, body, options),
};
