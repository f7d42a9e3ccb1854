import { useEffect } from 'react';
import { isFromElsewhere } from '@/domain/notifications/audience';
import { CHANNEL_EVENTS, toArrival } from '@/domain/notifications/channelEvents';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { noteConnection } from '@/services/core/reconnect';
import { webSocketService } from '@/services/notifications/channel/webSocket.service';
import { pushNotificationService } from '@/services/notifications/pushNotification.service';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { timeSince } from '@/utils/values/dates';
import { nativeNotificationService } from './nativeNotificationService';

/** Lets the first screen's own requests go first. */
const START_DELAY = 500;
const POLL_PERIOD = 30_000;
/** While the channel is open. Shorter than five minutes, as the timer may be early. */
const PAGE_PERIOD = 5 * 60_000 - POLL_PERIOD / 2;
/** How long a repeated event counts as the same one. */
const ECHO_TIME = 5000;

const store = useNotificationStore.getState;

/** The channel brings the news itself: while it is open, the list is only loaded if it may lack something. */
function isPageDue() {
  const { failure, servedCount, countAtPage, lastFetchTime } = store();
  if (failure || !webSocketService.isConnected()) return true;
  return servedCount !== countAtPage || timeSince(lastFetchTime) > PAGE_PERIOD;
}

/** Whether the last regular count succeeded. Health checks may do so while everything else fails. */
let wasCounted = false;

async function poll() {
  const { settings, authState } = store();
  if (!settings) store().fetchSettings();
  if (authState) pushNotificationService.registerIfMissing(authState);
  const failure = await store().fetchUnreadCount();
  if (!failure && !wasCounted) noteConnection(true, true);
  wasCounted = !failure;
  if (isPageDue()) store().fetchNotifications(true);
}

/** Passes the channel's events to the store. Returns a function that stops it. */
function bridgeChannel(): () => void {
  const recent = new Map<string, number>();
  function handOver(told: unknown, ownName?: string) {
    const now = Date.now();
    const arrival = toArrival(told, store().authState?.tenantId ?? '', new Date(now));
    const type = arrival.type.toLowerCase();
    const key = `${type}:${arrival.linkId ?? arrival.id}`;
    for (const [known, at] of recent) if (timeSince(at) >= ECHO_TIME) recent.delete(known);
    if (recent.has(key)) return;
    recent.set(key, now);
    const _skipSound = pushNotificationService.isToldBySystem();
    // A ticket and a notification may share an id, and would be confused.
    const id = ownName ? `${ownName} ${arrival.id}` : arrival.id;
    store().handleNewNotification({ ...arrival, id, type, _skipSound, _isOnlyHere: Boolean(ownName) });
  }
  const removals = Object.entries(CHANNEL_EVENTS).map(([name, tell]) =>
    webSocketService.on(name, (payload) => {
      if (isFromElsewhere(payload.notification ?? payload, { tenantId: store().authState?.tenantId })) return;
      handOver(tell(payload), name === 'NEW_NOTIFICATION' ? undefined : name);
    }),
  );
  return () => {
    for (const remove of removals) remove();
  };
}

/** Updates the notifications while a user is signed in, by polling, channel and push. Mount it only once. */
export function useNotificationSession() {
  const { userId, tenantId, subLocationId, role } = useSignedIn();

  useEffect(() => {
    wasCounted = false;
    store().setAuthState({ userId, tenantId, subLocationId, role });
    store().restoreSound();
    const start = setTimeout(store().initialize, START_DELAY);
    const polling = setInterval(poll, POLL_PERIOD);
    return () => {
      clearTimeout(start);
      clearInterval(polling);
    };
  }, [userId, tenantId, subLocationId, role]);

  useEffect(() => {
    pushNotificationService.registerForPushNotifications({ userId, tenantId, subLocationId });
    nativeNotificationService.setupNotificationListeners();
    return nativeNotificationService.removeListeners;
  }, [userId, tenantId, subLocationId]);

  useEffect(() => bridgeChannel(), []);
}
