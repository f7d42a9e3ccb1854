import { network } from '@/platform/network';

export const DEFAULT_TIMEOUT = 30_000;

export interface Outgoing {
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  cache?: 'no-store';
  credentials?: 'include' | 'omit' | 'same-origin';
  /** Milliseconds until the request is given up; null waits for as long as the platform does. */
  timeoutMs?: number | null;
  /** Lets the caller give the request up, too. */
  signal?: AbortSignal;
}

type RefusalListener = (token: string) => void;
let onTokenRefused: RefusalListener | null = null;

/** The session hears of every 401 to a request that carried a token. */
export function listenForRefusedTokens(listener: RefusalListener) {
  onTokenRefused = listener;
}

/**
 * Sends one request and answers the reply, whatever its status. Every request of the app passes here. The time-out
 * covers the body as well, since an answer that stops half-way would leave a screen waiting for ever. A request that
 * ran out of time or was given up fails with an "AbortError", any other trouble with the platform's own failure. So does
 * one that a web page accepted: that is a network's sign-in or a notice of maintenance, and the service never saw it.
 */
export async function sendRequest(address: string, outgoing: Outgoing = {}): Promise<Response> {
  const { timeoutMs = DEFAULT_TIMEOUT, signal, ...init } = outgoing;
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = timeoutMs === null ? undefined : setTimeout(abort, timeoutMs);
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  try {
    const reply = await fetch(address, { ...init, signal: controller.signal });
    const body = await reply.text();
    // Android hands over what came until then, as if it were all.
    if (controller.signal.aborted) throw abortError();
    const token = init.headers?.Authorization?.replace(/^Bearer /, '');
    if (reply.status === 401 && token) onTokenRefused?.(token);
    if (reply.ok && /^\s*</.test(body)) throw new Error('A web page answered in place of the service');
    return new Response(body === '' ? null : body, { status: reply.status, statusText: reply.statusText });
  } catch (failure) {
    // Browsers and phones name a cancelled request differently once its body was under way.
    throw controller.signal.aborted ? abortError() : failure;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}

function abortError(): Error {
  const error = new Error('The request was aborted.');
  error.name = 'AbortError';
  return error;
}

export function isAbort(failure: unknown): boolean {
  return (failure as { name?: unknown } | null)?.name === 'AbortError';
}

/** Whether the phone has a connection. One that can't be asked counts as connected. */
export async function isConnected(): Promise<boolean> {
  return network.read().then(
    (state) => state.isConnected === true,
    () => true,
  );
}

/** The body as JSON, or undefined where it is none. */
export async function readJson(reply: Response): Promise<unknown> {
  return (await readBody(reply)).json;
}

/**
 * The same, and whether the end of the JSON is missing. Where a connection breaks within an answer, Android reports no
 * failure: a load has to notice by itself.
 */
export async function readBody(reply: Response): Promise<{ json?: unknown; isTorn: boolean }> {
  const text = await reply.text();
  try {
    return { json: JSON.parse(text), isTorn: false };
  } catch {
    return { isTorn: /^\s*[[{]/.test(text) };
  }
}

/** What a refusal says: the service's `message`, else its `error`. */
export function refusalMessage(body: unknown): string | undefined {
  const { message, error } = (typeof body === 'object' && body !== null ? body : {}) as Record<
    string,
    unknown
  >;
  return [message, error].find((text): text is string => typeof text === 'string' && text.trim() !== '');
}
