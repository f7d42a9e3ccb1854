import {
  failureText,
  gatewayFailure,
  NETWORK_ERROR_TEXTS,
  type NetworkCode,
  type NetworkErrorVariant,
  outcomeOf,
} from '@/utils/failures/failures';
import { API_CONFIG, getBaseUrl } from '../addresses/endpoints';
import { getAuthHeaders } from '../authHeaders';
import { getErrorMessage, isUsableMessage } from '../errorMessages';
import { UNREADABLE } from '../secureStorage';
import { DEFAULT_TIMEOUT, isAbort, isConnected, readBody, refusalMessage, sendRequest } from './request';

export interface ApiResult<T = unknown> {
  success: boolean;
  data?: T;
  /** "offline", "timeout", "server_unreachable", or a message for the user. */
  error?: string;
  message?: string;
  /** The change was sent, but may or may not have been made. */
  isOutcomeUnknown?: boolean;
}

export type NetworkErrorHandler = (
  message: string,
  retry: (() => void) | undefined,
  variant: NetworkErrorVariant,
) => void;

export interface ApiOptions {
  method?: string;
  body?: unknown;
  headers?: Record<string, string>;
  showNetworkError?: NetworkErrorHandler;
  onRetry?: () => void;
  timeout?: number;
}

export const ERROR_CODES: Record<NetworkErrorVariant, NetworkCode> = {
  offline: 'offline',
  timeout: 'timeout',
  server: 'server_unreachable',
};

let globalHandler: NetworkErrorHandler | undefined;

/** Sets the handler for network errors. `_hide` is only accepted for symmetry; nothing here hides them. */
export function setGlobalNetworkErrorHandler(show: NetworkErrorHandler, _hide?: () => void) {
  globalHandler = show;
}

function toAddress(path: string): string {
  if (/^https?:\/\//.test(path)) return path;
  return `${API_CONFIG.BASE_URL}${path.startsWith('/') ? '' : '/'}${path}`;
}

/** A client that never throws: all outcomes are an `ApiResult`. */
// biome-ignore lint/complexity/noStaticOnlyClass: clients inherit the operations and call them on the class.
export class BaseApiService {
  static async request<T>(path: string, options: ApiOptions = {}): Promise<ApiResult<T>> {
    const { method = 'GET', body, headers, onRetry, timeout = DEFAULT_TIMEOUT } = options;
    const handler = options.showNetworkError ?? globalHandler;
    const fail = (variant: NetworkErrorVariant): ApiResult<T> => {
      handler?.(NETWORK_ERROR_TEXTS[variant], onRetry, variant);
      return { success: false, error: ERROR_CODES[variant] };
    };

    if (!(await isConnected())) return fail('offline');
    if (!getBaseUrl()) {
      console.error('❌ [BaseApiService] The service address is not set');
      return { success: false, error: 'API configuration error. Please restart the app.' };
    }
    let payload: string | undefined;
    try {
      payload = body === undefined || body === null ? undefined : JSON.stringify(body);
    } catch (failure) {
      console.error(`❌ [BaseApiService] ${path}: the body is no JSON`, failure);
      return { success: false, error: 'Invalid request data format.' };
    }

    const unknown = method === 'GET' ? {} : { isOutcomeUnknown: true };
    try {
      const reply = await sendRequest(toAddress(path), {
        method,
        body: payload,
        headers: { 'Content-Type': 'application/json', ...(await getAuthHeaders()), ...headers },
        timeoutMs: timeout,
      });
      const unreachable = gatewayFailure(reply.status);
      if (unreachable) return { ...fail(unreachable), ...unknown };
      const { json: answer, isTorn } = await readBody(reply);
      if (!reply.ok)
        return { success: false, error: refusalText(reply, answer), ...(reply.status >= 500 && unknown) };
      // An accepted change was made, whatever its response looks like.
      if (isTorn && method === 'GET') return fail('server');
      if (answer === undefined && method === 'GET')
        return { success: false, error: 'Invalid response format from server.' };
      return { success: true, data: answer as T };
    } catch (failure) {
      console.error(`❌ [BaseApiService] ${path}`, failure);
      if (outcomeOf(failure) === 'notSent')
        return { success: false, error: failureText(failure, UNREADABLE) };
      if (isAbort(failure)) return { ...fail('timeout'), ...unknown };
      return { ...fail((await isConnected()) ? 'server' : 'offline'), ...unknown };
    }
  }

  static get<T>(path: string, options?: ApiOptions) {
    return BaseApiService.request<T>(path, { method: 'GET', ...options });
  }

  static post<T>(path: string, body?: unknown, options?: ApiOptions) {
    return BaseApiService.request<T>(path, { method: 'POST', body, ...options });
  }

  static put<T>(path: string, body?: unknown, options?: ApiOptions) {
    return BaseApiService.request<T>(path, { method: 'PUT', body, ...options });
  }

  static patch<T>(path: string, body?: unknown, options?: ApiOptions) {
    return BaseApiService.request<T>(path, { method: 'PATCH', body, ...options });
  }

  static delete<T>(path: string, options?: ApiOptions) {
    return BaseApiService.request<T>(path, { method: 'DELETE', ...options });
  }
}

/** The service's own reason if it is readable, otherwise the default text for the status. */
function refusalText(reply: Response, answer: unknown): string {
  const message = refusalMessage(answer);
  if (isUsableMessage(message)) return message.trim();
  return getErrorMessage({
    status: reply.status,
    message: message ?? `HTTP ${reply.status}: ${reply.statusText}`,
  });
}
