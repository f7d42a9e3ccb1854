import type { Notice, Permission } from './push';

const isThere = typeof Notification !== 'undefined';
const PERMISSIONS = { granted: 'granted', denied: 'denied', default: 'undetermined' } as const;
const tapListeners = new Set<(notice: Notice) => void>();
const onDisplay = new Set<Notification>();

function present(notice: Notice) {
  const shown = new Notification(notice.title, { body: notice.body });
  onDisplay.add(shown);
  shown.onclose = () => onDisplay.delete(shown);
  shown.onclick = () => {
    window.focus();
    shown.close();
    for (const listener of tapListeners) listener(notice);
  };
}

/** Firefox only lets a page ask right after a press, and otherwise logs an error. */
async function pressed() {
  if (navigator.userActivation?.isActive) return;
  await new Promise((resolve) => window.addEventListener('click', resolve, { capture: true, once: true }));
}

/** The browser's notifications. Nothing is pushed: pages get events through the real-time channel. */
export const push = {
  showInFront: () => undefined,
  prepareChannel: async () => undefined,
  readPermission: async (): Promise<Permission> =>
    isThere ? PERMISSIONS[Notification.permission] : 'denied',
  async askPermission(): Promise<Permission> {
    if (!isThere) return 'denied';
    await pressed();
    return PERMISSIONS[await Notification.requestPermission()];
  },
  readToken: async (): Promise<string | null> => null,
  isReachable: () => false,
  deviceName: () => null,
  async show(notice: Notice, _channelId: string, seconds?: number): Promise<boolean> {
    if (!isThere || Notification.permission !== 'granted') return false;
    if (seconds) setTimeout(() => present(notice), seconds * 1000);
    else present(notice);
    return true;
  },
  async dismissAll(): Promise<void> {
    for (const shown of onDisplay) shown.close();
    onDisplay.clear();
  },
  setBadge: async (count: number): Promise<void> => navigator.setAppBadge?.(count),
  onArrival: () => () => undefined,
  onTap(listener: (notice: Notice) => void): () => void {
    tapListeners.add(listener);
    return () => tapListeners.delete(listener);
  },
};
