import type { TenantUser, UserType } from '@/domain/session/session';
import { API_CONFIG } from './addresses/endpoints';
import { secureStorage } from './secureStorage';

type Headers = Record<string, string>;

/** The headers of a request in the name of whoever is signed in. */
export async function getAuthHeaders(): Promise<Headers> {
  return getAuthHeadersSync(await secureStorage.getToken());
}

export function getAuthHeadersSync(token: string | null | undefined): Headers {
  return API_CONFIG.getHeaders(token);
}

export function isTokenShaped(token: string | null): boolean {
  return token?.split('.').length === 3;
}

// Nothing uses these yet.

export async function getCustomAuthHeaders(extra: Headers): Promise<Headers> {
  return { ...(await getAuthHeaders()), ...extra };
}

/** Whether a token of the right form is stored; the service alone knows whether it is still good. */
export async function isAuthenticated(): Promise<boolean> {
  return isTokenShaped(await secureStorage.getToken());
}

export const getUserType = (): Promise<UserType> => secureStorage.getUserType();

export const getCurrentUser = (): Promise<TenantUser | null> => secureStorage.getUser();

export const clearAuthData = (): Promise<void> => secureStorage.clearAll();
