import { push } from '@/platform/push';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';

/** Who was signed in when that was last known; null until the app's start has found out. */
let known: string | null = null;

/**
 * Whoever takes the phone next must not read, or tap, what the former user was told, also after the sign-out: the service
 * goes on pushing. The notices of a session that is only restored stay.
 */
useAuthStore.subscribe((state) => {
  if (!state.isInitialized) return;
  const former = known;
  known = sessionKey(state);
  if (former === null || former === known) return;
  const noted = (failure: unknown) => console.warn('[push] The former notices could not be removed', failure);
  push.dismissAll().catch(noted);
  push.setBadge(0).catch(noted);
});
