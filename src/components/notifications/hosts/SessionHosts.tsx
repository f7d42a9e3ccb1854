import { useNotificationSession } from '@/hooks/notifications/useNotificationSession';
import { NotificationWebSocketListener } from './NotificationWebSocketListener';
import { PushNotificationModalHost } from './PushNotificationModalHost';

/** Mounted during a session, whatever the screen. */
export function SessionHosts() {
  useNotificationSession();
  return (
    <>
      <NotificationWebSocketListener />
      <PushNotificationModalHost />
    </>
  );
}
