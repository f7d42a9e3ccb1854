import { createSlug } from '@/domain/session/session';
import { path } from '@/services/core/path';
import type { AuthState } from './useAuthStore';

/** The web front end's path for the pages of the signed-in user's business or branch. */
export function webHomePath(session: Pick<AuthState, 'user' | 'tenant' | 'isSubLocationUser'>): string {
  const { user, tenant, isSubLocationUser: isBranch } = session;
  const ownSlug = isBranch ? user?.subLocationSlug || createSlug(user?.subLocationName) : user?.tenantSlug;
  const slug =
    ownSlug || tenant?.slug || createSlug(tenant?.name) || tenant?.id || user?.tenantId || 'unknown';
  return path`/${isBranch ? 'sub' : 'main'}/${slug}`;
}
