import * as SecureStore from 'expo-secure-store';
import { keyValueStore } from './keyValueStore';

const NAMES = ['auth_token', 'auth_user', 'user_type', 'last_login', 'saved_password'] as const;

export type CredentialName = (typeof NAMES)[number];

export type Credentials = Partial<Record<CredentialName, string>>;

const MARKER = 'credentials-are-own';

/**
 * iPhones keep keychain entries when the app is deleted, so a reinstalled app would start signed in. The
 * key-value store is deleted with the app: if its marker is missing, the entries are from a former
 * installation. If the store can't be read, they are kept and it isn't checked again, since a user may have
 * signed in by then.
 */
async function removeFormer(): Promise<void> {
  const marker = await keyValueStore.getItem(MARKER).catch(() => 'unknown');
  if (marker !== null) return;
  for (const name of NAMES) await SecureStore.deleteItemAsync(name);
  await keyValueStore.setItem(MARKER, 'true').catch(() => undefined);
}

let removed: Promise<void> | null = null;

/** If the removal fails, no entry is readable: the access throws, and the next one retries. */
function ownEntries(): Promise<void> {
  removed ??= removeFormer().catch((failure) => {
    removed = null;
    throw failure;
  });
  return removed;
}

/** The phone's encrypted store for tokens and passwords. */
export const credentials = {
  read: (name: CredentialName): Promise<string | null> =>
    ownEntries().then(() => SecureStore.getItemAsync(name)),
  write: (name: CredentialName, value: string): Promise<void> =>
    ownEntries().then(() => SecureStore.setItemAsync(name, value)),
  remove: (name: CredentialName): Promise<void> => ownEntries().then(() => SecureStore.deleteItemAsync(name)),
  /** For values that belong together, such as a session's. Browsers write all or none. */
  async writeAll(values: Credentials): Promise<void> {
    for (const [name, value] of Object.entries(values))
      await credentials.write(name as CredentialName, value);
  },
  /** Called when another browser tab stores or removes a token; never on phones. */
  onTokenElsewhere: (_listener: () => void): void => undefined,
};
