import { readTenantUser, type TenantUser, type UserType } from '@/domain/session/session';
import { type CredentialName, credentials } from '@/platform/credentials';
import { notSent } from '@/utils/failures/failures';

const KEYS = {
  token: 'auth_token',
  user: 'auth_user',
  userType: 'user_type',
  lastLogin: 'last_login',
} as const satisfies Record<string, CredentialName>;

export const SESSION_KEYS = Object.values(KEYS);

export const UNREADABLE = "Your sign-in couldn't be read on this device. Please try again.";

/** Null if there is none. Throws after two failed attempts, or the user would seem to be signed out. */
async function read(key: CredentialName): Promise<string | null> {
  const look = () => credentials.read(key);
  try {
    // An empty text is left behind if an entry couldn't be removed.
    return (await look().catch(look)) || null;
  } catch (failure) {
    console.warn(`⚠️ [secureStorage] Couldn't read ${key}`, failure);
    throw notSent(UNREADABLE);
  }
}

async function write(key: CredentialName, value: string): Promise<void> {
  try {
    await credentials.write(key, value);
  } catch (failure) {
    console.error(`❌ [secureStorage] Couldn't write ${key}`, failure);
    throw failure;
  }
}

async function remove(key: CredentialName): Promise<void> {
  try {
    await credentials.remove(key);
  } catch (failure) {
    console.warn(`⚠️ [secureStorage] Couldn't remove ${key}, emptying it`, failure);
    await credentials.write(key, '').catch(() => undefined);
  }
}

/** The session's entries in the phone's encrypted storage. */
export const secureStorage = {
  /** Writes a new session whole, so that nothing of a former one stands beside it. */
  async setSession(token: string, user: TenantUser, userType: UserType): Promise<void> {
    await credentials.writeAll({
      [KEYS.token]: token,
      [KEYS.user]: JSON.stringify(user),
      [KEYS.userType]: userType,
      [KEYS.lastLogin]: new Date().toISOString(),
    });
    if ((await read(KEYS.token)) !== token) throw new Error('Failed to save token');
  },

  async setToken(token: string): Promise<void> {
    if (!token) throw new Error('Token cannot be empty');
    await write(KEYS.token, token);
    if ((await read(KEYS.token)) !== token) throw new Error('Failed to save token');
  },

  getToken: () => read(KEYS.token),

  async setUser(user: TenantUser | null | undefined): Promise<void> {
    if (!user) throw new Error('User cannot be empty');
    await write(KEYS.user, JSON.stringify(user));
  },

  async getUser(): Promise<TenantUser | null> {
    const text = await read(KEYS.user);
    try {
      return text ? readTenantUser(JSON.parse(text)) : null;
    } catch {
      return null;
    }
  },

  setUserType: (type: UserType) => write(KEYS.userType, type),

  getUserType: async (): Promise<UserType> => ((await read(KEYS.userType)) === 'sub' ? 'sub' : 'main'),

  setLastLogin: (time: string) => write(KEYS.lastLogin, time),

  getLastLogin: () => read(KEYS.lastLogin),

  async clearAll(): Promise<void> {
    for (const key of SESSION_KEYS) await remove(key);
  },
};
