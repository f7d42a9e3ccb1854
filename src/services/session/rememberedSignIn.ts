import { credentials } from '@/platform/credentials';
import { keyValueStore } from '@/platform/keyValueStore';
import { onSessionEnd } from '@/utils/sessionScope';

const EMAIL = 'saved_email';
const PASSWORD = 'saved_password';
const CHOICE = 'remember_me';

export interface SignIn {
  email: string;
  password: string;
}

const NOTHING = { email: '', password: '', isRemembered: false };

/** The sign-in screen is unmounted during a sign-in. If that fails, the typed values are restored. */
let typed = NOTHING;
// After a sign-in, perhaps in another tab, the next user must not see them.
onSessionEnd(() => {
  typed = NOTHING;
});

export const typedSignIn = () => typed;

export function keepTyped(signIn: typeof typed) {
  typed = signIn;
}

/** The remembered email and password. If the storage fails, there are none. */
export async function loadSavedCredentials(): Promise<SignIn | null> {
  try {
    const [email, choice, password] = await Promise.all([
      keyValueStore.getItem(EMAIL),
      keyValueStore.getItem(CHOICE),
      credentials.read(PASSWORD),
    ]);
    return choice === 'true' && email && password ? { email, password } : null;
  } catch (failure) {
    console.warn("⚠️ [login] Couldn't read the remembered sign-in", failure);
    return null;
  }
}

/** Remembers a successful sign-in, or forgets the former one. */
export async function saveCredentials(signIn: SignIn, isRemembered: boolean): Promise<void> {
  try {
    // First, or a password that can't be replaced would stand beside the next user's email.
    await keyValueStore.removeItem(EMAIL);
    if (isRemembered) {
      await credentials.write(PASSWORD, signIn.password);
      await keyValueStore.setItem(EMAIL, signIn.email);
    } else {
      await credentials.remove(PASSWORD);
    }
    await keyValueStore.setItem(CHOICE, String(isRemembered));
  } catch (failure) {
    console.warn("⚠️ [login] Couldn't remember the sign-in", failure);
  }
}

/** Forgets a password that was changed, or the next sign-in would be prefilled with the old one. */
export async function forgetPasswordOf(email: string): Promise<void> {
  const plain = (text: string | null) => text?.trim().toLowerCase();
  if (plain(typed.email) === plain(email)) typed = { ...typed, password: '' };
  try {
    if (plain(await keyValueStore.getItem(EMAIL)) === plain(email)) await credentials.remove(PASSWORD);
  } catch (failure) {
    console.warn("⚠️ [login] Couldn't forget the former password", failure);
  }
}
