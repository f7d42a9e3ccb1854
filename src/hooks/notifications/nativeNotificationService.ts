import { type Href, router } from 'expo-router';
import { isFromElsewhere, kindOfNotice, kindsOf } from '@/domain/notifications/audience';
import { toArrival } from '@/domain/notifications/channelEvents';
import { mayOpen } from '@/domain/session/routes';
import { type Notice, push } from '@/platform/push';
import { webSocketService } from '@/services/notifications/channel/webSocket.service';
import { ownNotice, pushNotificationService } from '@/services/notifications/pushNotification.service';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { afterLayerLeft } from '@/stores/ui/overlays';

export const FEED = '/(screens)/notifications/all-notifications';
export const LOW_STOCK = '/(screens)/inventory/low-stock';
const SUPPLIES = '/(screens)/orders/supplies';

const store = useNotificationStore.getState;
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

let removals: (() => void)[] = [];

/** Push registrations outlive a sign-out, so notifications from a former user's place may still arrive. */
function isForFormerUser(data: Notice['data']): boolean {
  const { tenantId, subLocationId } = store().authState ?? {};
  return isFromElsewhere(data, { tenantId, subLocationId });
}

function handleArrival({ title, body, data = {} }: Notice) {
  const { authState, handleNewNotification } = store();
  // An open channel delivers the same events.
  if (!authState || data.isOwn || webSocketService.isConnected() || isForFormerUser(data)) return;
  const told = {
    title,
    body,
    type: data.type,
    linkId: textOf(data.linkId),
    subLocationId: authState.subLocationId,
  };
  handleNewNotification(toArrival(told, authState.tenantId, new Date()));
}

async function markNotificationAsRead(type: string, linkId: string): Promise<void> {
  // If a tap has started the app, the list isn't loaded yet.
  await store().initialize();
  if (store().notifications.length === 0) await store().fetchNotifications(true);
  const told = store().notifications.find(
    (held) => held.type === kindOfNotice(type) && held.linkId === linkId && !held.isRead,
  );
  if (told) await store().markSingleAsRead(told.id);
}

/** Waits until the user has closed all layers: the screen would open beneath them. */
async function open(route: Href) {
  await afterLayerLeft();
  router.push(route);
}

/** Notifications come from outside: they only open what the role may see, or else the notifications. */
function handleTap({ title, body, data = {} }: Notice, action?: string) {
  const { authState } = store();
  if (!authState) return;
  const { role, subLocationId } = authState;
  const viewer = { role, isBranch: subLocationId !== null };
  if (isForFormerUser(data)) return void open(FEED);
  const type = textOf(data.type).toLowerCase();
  const linkId = textOf(data.linkId);
  const kind = kindOfNotice(type);
  if (type && linkId) markNotificationAsRead(type, linkId);

  if (action === 'ORDER') open(mayOpen(viewer, SUPPLIES) ? SUPPLIES : FEED);
  else if (kind === 'low quantity') open(mayOpen(viewer, LOW_STOCK) ? LOW_STOCK : FEED);
  else if (linkId && kindsOf(role).includes(kind))
    store().setPendingNotificationTap({
      type,
      linkId,
      title: title || undefined,
      message: body || undefined,
    });
  else open(FEED);
}

const setBadgeCount = (count: number) =>
  push.setBadge(count).catch((failure) => console.warn('[push] The badge could not be set', failure));

/** Connects the system's notifications with the app's own list. */
export const nativeNotificationService = {
  setupNotificationListeners() {
    if (removals.length === 0) removals = [push.onArrival(handleArrival), push.onTap(handleTap)];
  },

  removeListeners() {
    for (const remove of removals.splice(0)) remove();
  },

  handleTap,
  markNotificationAsRead,
  setBadgeCount,
  clearBadge: () => setBadgeCount(0),

  async scheduleLocalNotification(title: string, body: string, data: Notice['data'], seconds = 1) {
    await push.show(ownNotice({ title, body, data }), pushNotificationService.getChannelId(), seconds);
  },
};
