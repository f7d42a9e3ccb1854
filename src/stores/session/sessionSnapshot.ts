import {
  createSlug,
  readTenantUser,
  type Tenant,
  type TenantUser,
  type UserType,
} from '@/domain/session/session';
import { keyValueStore } from '@/platform/keyValueStore';

/** What is stored between app starts, except the token, which is only in the secure storage. */
export interface SessionSnapshot {
  user: TenantUser | null;
  tenant: Tenant | null;
  isAuthenticated: boolean;
  tenantSlug: string | null;
  subLocationSlug: string | null;
  userType: UserType | null;
  lastVerifiedAt: number | null;
}

export const NO_SESSION: SessionSnapshot = {
  user: null,
  tenant: null,
  isAuthenticated: false,
  tenantSlug: null,
  subLocationSlug: null,
  userType: null,
  lastVerifiedAt: null,
};

/** The signed-in user and place, with all derived fields: they only change together. */
export function identityFields(user: TenantUser, userType: UserType, tenant: Tenant) {
  return {
    user,
    userType,
    tenant,
    tenantSlug: createSlug(tenant.name) ?? String(tenant.id),
    subLocationSlug: userType === 'sub' ? createSlug(user.subLocationName) : null,
  };
}

const KEY = 'auth-storage';

let written: Promise<void> = Promise.resolve();
let lastText = '';

/** Only the snapshot's fields, from the state or from storage. */
function pick(source: Partial<SessionSnapshot>): SessionSnapshot {
  const names = Object.keys(NO_SESSION) as (keyof SessionSnapshot)[];
  const fields = names.map((name) => [name, source[name] ?? NO_SESSION[name]]);
  return Object.fromEntries(fields) as SessionSnapshot;
}

export async function readSnapshot(): Promise<SessionSnapshot> {
  try {
    const snapshot = pick(JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}') ?? {});
    return { ...snapshot, user: readTenantUser(snapshot.user) };
  } catch (failure) {
    console.warn('⚠️ [session] No readable snapshot', failure);
    return NO_SESSION;
  }
}

/**
 * Writes in the order of the calls. A missing snapshot is harmless, an old one would mislead the next start.
 */
export function writeSnapshot(snapshot: SessionSnapshot): Promise<void> {
  const text = JSON.stringify(pick(snapshot));
  if (text === lastText) return written;
  lastText = text;
  written = written
    .then(() => keyValueStore.setItem(KEY, text))
    .catch(() => keyValueStore.removeItem(KEY))
    .catch(() => undefined);
  return written;
}
