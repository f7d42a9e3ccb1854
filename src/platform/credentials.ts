import * as SecureStore from 'expo-secure-store';
import { keyValueStore } from './keyValueStore';

const NAMES = ['auth_token', 'auth_user', 'user_type', 'last_login', 'saved_password'] as const;

export type CredentialName = (typeof NAMES)[number];

const MARKER = 'credentials-are-own';

/**
 * An iPhone's keychain outlives the app: whoever deletes it and installs it again would be signed in without a password.
 * The key-value store goes with the app, so a marker there tells whose entries these are. A store that can't be read says
 * nothing, and is asked only once: by the next time somebody may have signed in.
 */
async function removeFormer(): Promise<void> {
  const marker = await keyValueStore.getItem(MARKER).catch(() => 'unknown');
  if (marker !== null) return;
  for (const name of NAMES) await SecureStore.deleteItemAsync(name);
  await keyValueStore.setItem(MARKER, 'true').catch(() => undefined);
}

let removed: Promise<void> | null = null;

/** What couldn't be removed opens nothing: the access fails, and the next one tries again. */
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
};
