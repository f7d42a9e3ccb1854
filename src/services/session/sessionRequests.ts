import type { Identifier } from '@/domain/identifier';
import { extractBareJwt, readTenantUser, standInTenant, type Tenant } from '@/domain/session/session';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { findOne } from '@/services/core/oneRecord';
import { readJson, refusalMessage, sendRequest } from '@/services/core/transport/request';
import { safeFetch } from '@/services/core/transport/safeFetch';
import { gatewayFailure, NETWORK_ERROR_TEXTS } from '@/utils/failures/failures';
import { readRecord, readText } from '@/utils/values/records';

const { BASE_URL, ENDPOINTS } = API_CONFIG;

const SIGN_IN_TIMEOUT = 30_000;
const SIGN_OUT_TIMEOUT = 10_000;
const CHECK_TIMEOUT = 10_000;

const JSON_TYPE = { 'Content-Type': 'application/json' };

const SIGN_IN_TEXTS: Record<number, string> = {
  401: 'Invalid email or password',
  403: 'Access denied. Please contact support.',
  500: 'Server error. Please try again later.',
};

export type TokenVerdict = 'valid' | 'invalid' | 'network-error';

/** Signs in. If rejected, throws an error with a message for the user. */
export async function requestSignIn(email: string, password: string) {
  const reply = await safeFetch(BASE_URL + ENDPOINTS.AUTH.MAIN_LOGIN, {
    method: 'POST',
    headers: JSON_TYPE,
    body: JSON.stringify({ email, password }),
    timeoutMs: SIGN_IN_TIMEOUT,
  });
  const answer = readRecord(await readJson(reply));
  if (!reply.ok || answer.success === false) {
    const unreachable = gatewayFailure(reply.status);
    if (unreachable) throw new Error(NETWORK_ERROR_TEXTS[unreachable]);
    throw new Error(SIGN_IN_TEXTS[reply.status] ?? refusalMessage(answer) ?? 'Authentication failed');
  }
  const token = extractBareJwt(readText(answer.accessToken ?? answer.token));
  const user = readTenantUser(answer.user);
  if (!token || !user) throw new Error('Invalid login response from server');
  return { token, user };
}

/** "invalid" only if the service says so: a temporary problem must never end a session. */
export async function requestTokenVerdict(token: string): Promise<TokenVerdict> {
  let reply: Response;
  try {
    reply = await sendRequest(BASE_URL + ENDPOINTS.AUTH.VERIFY_TOKEN, {
      headers: { ...JSON_TYPE, Authorization: `Bearer ${token}` },
      timeoutMs: CHECK_TIMEOUT,
    });
  } catch {
    return 'network-error';
  }
  if (reply.status >= 500 || reply.status === 408 || reply.status === 429) return 'network-error';
  if (!reply.ok) return 'invalid';
  const answer = (await readJson(reply)) as { success?: unknown } | null | undefined;
  if (answer === undefined) return 'network-error';
  return answer?.success === true ? 'valid' : 'invalid';
}

/** How to find a business or branch in a response: by id, or else by name. */
export const BUSINESS = {
  as: ['tenant', 'subLocation'],
  readRow(value: unknown) {
    const record = readRecord(value);
    const name = readText(record.name);
    return { ...record, id: (record.id ?? name) as Identifier, name };
  },
};

/** The business's or branch's record, or a placeholder if it can't be loaded. */
export async function requestTenant(
  token: string | null,
  tenantId: Identifier,
  subLocationId?: Identifier | null,
  timeoutMs = CHECK_TIMEOUT,
): Promise<Tenant> {
  let isRefused = false;
  const path = subLocationId
    ? ENDPOINTS.TENANT.GET_SUB(tenantId, subLocationId)
    : ENDPOINTS.TENANT.GET_MAIN(tenantId);
  try {
    const reply = await sendRequest(BASE_URL + path, {
      headers: { ...JSON_TYPE, ...(token && { Authorization: `Bearer ${token}` }) },
      timeoutMs,
    });
    isRefused = reply.status >= 400 && reply.status < 500;
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
    const record = findOne(await reply.json(), BUSINESS);
    if (!record) throw new Error('The answer is no business record');
    return { ...record, tenantType: subLocationId ? 'Branch' : 'Main' };
  } catch (failure) {
    console.warn('⚠️ [session] The business record could not be loaded', failure);
    return standInTenant(tenantId, subLocationId, isRefused ? 'refused' : 'missing', new Date());
  }
}

/** Invalidates the token at the service. The app signs out even if this fails. */
export async function requestSignOut(token: string): Promise<void> {
  await sendRequest(`${BASE_URL}/api/auth/logout`, {
    method: 'POST',
    headers: { ...JSON_TYPE, Authorization: `Bearer ${token}` },
    timeoutMs: SIGN_OUT_TIMEOUT,
  }).catch((failure) => console.warn("⚠️ [session] The service didn't hear of the sign-out", failure));
}
