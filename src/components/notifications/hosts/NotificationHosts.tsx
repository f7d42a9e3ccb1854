import { useEffect } from 'react';
import { useLoadedLater } from '@/hooks/ui/useLoadedLater';
import { push } from '@/platform/push';
import { initializeNotificationSound } from '@/services/notifications/notificationSound';
import { pushNotificationService } from '@/services/notifications/pushNotification.service';
import { sessionKey, useAuthStore } from '@/stores/session/useAuthStore';

async function setUp() {
  push.showInFront();
  await pushNotificationService.initialize();
  await initializeNotificationSound();
  await pushNotificationService.ensurePermission();
}

const loadHosts = async () => (await import('./SessionHosts')).SessionHosts;

/** Stands beside the screens from the start. All that a session needs is loaded when the first one opens. */
export function NotificationHosts() {
  const session = useAuthStore(sessionKey);
  const Hosts = useLoadedLater(loadHosts, session !== '');

  useEffect(() => {
    setUp().catch((failure) => console.warn('[notifications] The set-up failed', failure));
  }, []);

  return session && Hosts ? <Hosts key={session} /> : null;
}
