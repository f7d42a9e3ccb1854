import type { Notice, Permission } from './push';

const isThere = typeof Notification !== 'undefined';
const PERMISSIONS = { granted: 'granted', denied: 'denied', default: 'undetermined' } as const;
const tapListeners = new Set<(notice: Notice) => void>();

/** The browser's notifications. Nothing is pushed to a page: the real-time channel brings the news while it is open. */
export const push = {
  showInFront: () => undefined,
  prepareChannel: async () => undefined,
  readPermission: async (): Promise<Permission> =>
    isThere ? PERMISSIONS[Notification.permission] : 'denied',
  askPermission: async (): Promise<Permission> =>
    isThere ? PERMISSIONS[await Notification.requestPermission()] : 'denied',
  readToken: async (): Promise<string | null> => null,
  async show(notice: Notice): Promise<void> {
    const shown = new Notification(notice.title, { body: notice.body });
    shown.onclick = () => {
      window.focus();
      for (const listener of tapListeners) listener(notice);
    };
  },
  onArrival: () => () => undefined,
  onTap(listener: (notice: Notice) => void): () => void {
    tapListeners.add(listener);
    return () => tapListeners.delete(listener);
  },
};
