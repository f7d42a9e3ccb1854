import { useNotificationSession } from '@/hooks/notifications/useNotificationSession';
import { addEmoji } from '@/platform/fonts';
import { NotificationWebSocketListener } from './NotificationWebSocketListener';
import { PushNotificationModalHost } from './PushNotificationModalHost';

// Notifications and messages have some, the sign-in has none.
addEmoji();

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
