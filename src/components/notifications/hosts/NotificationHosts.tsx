import { useEffect } from 'react';
import '@/hooks/notifications/formerNotices';
import { useLoadedLater } from '@/hooks/ui/useLoadedLater';
import { type Notice, push } from '@/platform/push';
import { webSocketService } from '@/services/notifications/channel/webSocket.service';
import { initializeNotificationSound } from '@/services/notifications/notificationSound';
import { pushNotificationService } from '@/services/notifications/pushNotification.service';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';

/** While the channel is open, it reports the events, and the app shows its own notifications for them. */
const isNews = ({ data }: Notice) => Boolean(data?.isOwn) || !webSocketService.isConnected();

async function setUp() {
  push.showInFront(isNews);
  await pushNotificationService.initialize();
  await initializeNotificationSound();
}

const loadHosts = async () => (await import('./SessionHosts')).SessionHosts;

/** Rendered beside the screens. The code that a session needs is loaded when the first one starts. */
export function NotificationHosts() {
  const session = useAuthStore(sessionKey);
  const Hosts = useLoadedLater(loadHosts, session !== '');

  useEffect(() => {
    setUp().catch((failure) => console.warn('[notifications] The set-up failed', failure));
  }, []);

  return session && Hosts ? <Hosts key={session} /> : null;
}
