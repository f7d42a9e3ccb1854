import { push } from '@/platform/push';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';

/** The last known session; null until the app's start has determined it. */
let known: string | null = null;

/**
 * Removes the former user's notifications when the user changes or signs out, since the service keeps pushing
 * them. Those of a restored session stay.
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
