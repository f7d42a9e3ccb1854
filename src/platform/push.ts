import * as Device from 'expo-device';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';

export type Permission = 'granted' | 'denied' | 'undetermined';

export interface Notice {
  title: string;
  body: string;
  /** Comes back with the tap. */
  data?: Record<string, unknown>;
}

const toNotice = ({ content }: Notifications.NotificationRequest): Notice => ({
  title: content.title ?? '',
  body: content.body ?? '',
  data: content.data ?? undefined,
});

/** The phone's notifications, those that the service pushes as well as the app's own. */
export const push = {
  /** Lets a notification that arrives while the app is in front show and sound like any other. */
  showInFront() {
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: false,
      }),
    });
  },

  /** Android shows notifications only in a channel that exists. */
  async prepareChannel(id: string, name: string): Promise<void> {
    if (Platform.OS !== 'android') return;
    await Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.MAX,
    });
  },

  readPermission: async (): Promise<Permission> => (await Notifications.getPermissionsAsync()).status,
  askPermission: async (): Promise<Permission> => (await Notifications.requestPermissionsAsync()).status,

  /** The address at which the service reaches this phone; null on a simulator, which has none. */
  async readToken(projectId: string): Promise<string | null> {
    if (!Device.isDevice) return null;
    return (await Notifications.getExpoPushTokenAsync({ projectId })).data;
  },

  show: async ({ title, body, data }: Notice): Promise<void> => {
    await Notifications.scheduleNotificationAsync({ content: { title, body, data }, trigger: null });
  },

  onArrival(listener: (notice: Notice) => void): () => void {
    const subscription = Notifications.addNotificationReceivedListener(({ request }) =>
      listener(toNotice(request)),
    );
    return () => subscription.remove();
  },

  onTap(listener: (notice: Notice) => void): () => void {
    const subscription = Notifications.addNotificationResponseReceivedListener(({ notification }) =>
      listener(toNotice(notification.request)),
    );
    return () => subscription.remove();
  },
};
