import type { TenantUser, UserType } from '@/domain/session/session';
import { API_CONFIG } from './addresses/endpoints';
import { secureStorage } from './secureStorage';

type Headers = Record<string, string>;

/** The headers for a request by the signed-in user. */
export async function getAuthHeaders(): Promise<Headers> {
  return getAuthHeadersSync(await secureStorage.getToken());
}

export function getAuthHeadersSync(token: string | null | undefined): Headers {
  return API_CONFIG.getHeaders(token);
}

export function isTokenShaped(token: string | null): boolean {
  return token?.split('.').length === 3;
}

// Unused so far.

export async function getCustomAuthHeaders(extra: Headers): Promise<Headers> {
  return { ...(await getAuthHeaders()), ...extra };
}

/** Whether a well-formed token is stored. Only the service knows whether it is still valid. */
export async function isAuthenticated(): Promise<boolean> {
  return isTokenShaped(await secureStorage.getToken());
}

export const getUserType = (): Promise<UserType> => secureStorage.getUserType();

export const getCurrentUser = (): Promise<TenantUser | null> => secureStorage.getUser();

export const clearAuthData = (): Promise<void> => secureStorage.clearAll();
