import { useLoadedLater } from '@/hooks/ui/useLoadedLater';

const loadTray = async () => (await import('./Tray')).Tray;

/** The tabs are part of the app's startup, so the tray's code is loaded later. */
export function NotificationTray(props: { visible: boolean; onClose: () => void }) {
  const Tray = useLoadedLater(loadTray);
  return Tray ? <Tray {...props} /> : null;
}
