import { useEffect } from 'react';
import '@/hooks/notifications/formerNotices';
import { useLoadedLater } from '@/hooks/ui/useLoadedLater';
import { type Notice, push } from '@/platform/push';
import { webSocketService } from '@/services/notifications/channel/webSocket.service';
import { initializeNotificationSound } from '@/services/notifications/notificationSound';
import { pushNotificationService } from '@/services/notifications/pushNotification.service';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';

/** What happens while the channel is open comes through it, and the app gives its own notice of that. */
const isNews = ({ data }: Notice) => Boolean(data?.isOwn) || !webSocketService.isConnected();

async function setUp() {
  push.showInFront(isNews);
  await pushNotificationService.initialize();
  await initializeNotificationSound();
}

const loadHosts = async () => (await import('./SessionHosts')).SessionHosts;

/** Stands beside the screens. All that a session needs is loaded when the first one opens. */
export function NotificationHosts() {
  const session = useAuthStore(sessionKey);
  const Hosts = useLoadedLater(loadHosts, session !== '');

  useEffect(() => {
    setUp().catch((failure) => console.warn('[notifications] The set-up failed', failure));
  }, []);

  return session && Hosts ? <Hosts key={session} /> : null;
}
