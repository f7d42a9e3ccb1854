import { createSlug } from '@/domain/session/session';
import { path } from '@/services/core/path';
import { type AuthState, isSubLocationUser } from '@/stores/session/useAuthStore';

type Session = Pick<AuthState, 'user' | 'userType' | 'tenant'>;

/** Where the web front end shows the reports of the signed-in user's business or branch. */
export function webReportsPath(session: Session): string {
  const { user, tenant } = session;
  const isBranch = isSubLocationUser(session);
  const ownSlug = isBranch ? user?.subLocationSlug || createSlug(user?.subLocationName) : user?.tenantSlug;
  const slug =
    ownSlug || tenant?.slug || createSlug(tenant?.name) || tenant?.id || user?.tenantId || 'unknown';
  return path`/${isBranch ? 'sub' : 'main'}/${slug}/reports`;
}
