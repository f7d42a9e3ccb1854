import type { Tenant, TenantUser, UserType } from '@/domain/session';
import { keyValueStore } from '@/platform/keyValueStore';

/** What outlives the app's process, the token excepted: that is kept in the secure store only. */
export interface SessionSnapshot {
  user: TenantUser | null;
  tenant: Tenant | null;
  isAuthenticated: boolean;
  tenantSlug: string | null;
  subLocationSlug: string | null;
  userType: UserType | null;
  lastVerifiedAt: number | null;
}

const KEY = 'auth-storage';

let written: Promise<void> = Promise.resolve();
let lastText = '';

export async function readSnapshot(): Promise<Partial<SessionSnapshot>> {
  try {
    const snapshot: unknown = JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}');
    return typeof snapshot === 'object' && snapshot !== null ? snapshot : {};
  } catch (failure) {
    console.warn('⚠️ [session] No readable snapshot', failure);
    return {};
  }
}

/** Writes in the order of the calls. A failed write is ignored: the next start then asks the service. */
export function writeSnapshot(snapshot: SessionSnapshot): Promise<void> {
  const { user, tenant, isAuthenticated, tenantSlug, subLocationSlug, userType, lastVerifiedAt } = snapshot;
  const text = JSON.stringify({
    user,
    tenant,
    isAuthenticated,
    tenantSlug,
    subLocationSlug,
    userType,
    lastVerifiedAt,
  });
  if (text === lastText) return written;
  lastText = text;
  written = written.then(() => keyValueStore.setItem(KEY, text)).catch(() => undefined);
  return written;
}
