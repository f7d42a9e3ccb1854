import * as Device from 'expo-device';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { panelTurn } from './panels';

export type Permission = 'granted' | 'denied' | 'undetermined';

export interface Notice {
  title: string;
  body: string;
  /** Handed back when the notification is tapped. */
  data?: Record<string, unknown>;
}

export interface NoticeChannel {
  id: string;
  name: string;
  vibrationPattern: number[];
  lightColor: string;
}

const toNotice = ({ content }: Notifications.NotificationRequest): Notice => ({
  title: content.title ?? '',
  body: content.body ?? '',
  data: content.data ?? undefined,
});

/** The phone's notifications, both pushed ones and the app's own. */
export const push = {
  /** Selects which notifications are shown while the app is in the foreground. */
  showInFront(isWanted: (notice: Notice) => boolean) {
    Notifications.setNotificationHandler({
      handleNotification: async ({ request }) => {
        const isShown = isWanted(toNotice(request));
        return {
          shouldShowBanner: isShown,
          shouldShowList: isShown,
          shouldPlaySound: isShown,
          shouldSetBadge: false,
        };
      },
    });
  },

  /** Android shows notifications only in a channel that exists. */
  async prepareChannel({ id, ...looks }: NoticeChannel): Promise<void> {
    if (Platform.OS !== 'android') return;
    await Notifications.setNotificationChannelAsync(id, {
      ...looks,
      importance: Notifications.AndroidImportance.HIGH,
      enableVibrate: true,
      lockscreenVisibility: Notifications.AndroidNotificationVisibility.PUBLIC,
      bypassDnd: true,
      showBadge: true,
    });
  },

  readPermission: async (): Promise<Permission> => (await Notifications.getPermissionsAsync()).status,
  async askPermission(): Promise<Permission> {
    await panelTurn();
    return (await Notifications.requestPermissionsAsync()).status;
  },

  /** Simulators don't receive pushed notifications. */
  isReachable: () => Device.isDevice,
  deviceName: () => Device.deviceName,

  /** The push token of this phone. */
  readToken: async (projectId: string): Promise<string | null> =>
    (await Notifications.getExpoPushTokenAsync({ projectId })).data,

  /** Shows a notification, immediately or after some seconds. Returns whether the system has accepted it. */
  async show(notice: Notice, channelId: string, seconds?: number): Promise<boolean> {
    const priority = Notifications.AndroidNotificationPriority.HIGH;
    await Notifications.scheduleNotificationAsync({
      content: { ...notice, sound: 'default', priority, ...(seconds ? {} : { badge: 1 }) },
      trigger: seconds
        ? { type: Notifications.SchedulableTriggerInputTypes.TIME_INTERVAL, seconds, channelId }
        : { channelId },
    });
    return true;
  },

  /** Removes the app's notifications from the system's list, and any tap that hasn't been handled yet. */
  async dismissAll(): Promise<void> {
    Notifications.clearLastNotificationResponse();
    await Notifications.dismissAllNotificationsAsync();
  },

  async setBadge(count: number): Promise<void> {
    await Notifications.setBadgeCountAsync(count);
  },

  onArrival(listener: (notice: Notice) => void): () => void {
    const subscription = Notifications.addNotificationReceivedListener(({ request }) =>
      listener(toNotice(request)),
    );
    return () => subscription.remove();
  },

  /** Reports each tap once, including one from before the first listener: it may have launched the app. */
  onTap(listener: (notice: Notice, action?: string) => void): () => void {
    function tell({ notification, actionIdentifier }: Notifications.NotificationResponse) {
      // The phone keeps the last tap until it is cleared, and may report it as well.
      Notifications.clearLastNotificationResponse();
      const { request, date } = notification;
      // A notification that replaces an earlier one has the same identifier.
      const tapped = `${request.identifier} ${date}`;
      if (request.identifier && tapped === lastTapped) return;
      lastTapped = tapped;
      listener(toNotice(request), actionIdentifier);
    }
    const subscription = Notifications.addNotificationResponseReceivedListener(tell);
    const earlier = Notifications.getLastNotificationResponse();
    if (earlier) tell(earlier);
    return () => subscription.remove();
  },
};

let lastTapped: string | undefined;
