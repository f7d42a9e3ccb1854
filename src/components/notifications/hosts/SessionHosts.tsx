import { useNotificationSession } from '@/hooks/notifications/useNotificationSession';
import { NotificationWebSocketListener } from './NotificationWebSocketListener';
import { PushNotificationModalHost } from './PushNotificationModalHost';

/** Lives as long as one session, whichever screen is on display. */
export function SessionHosts() {
  useNotificationSession();
  return (
    <>
      <NotificationWebSocketListener />
      <PushNotificationModalHost />
    </>
  );
}
