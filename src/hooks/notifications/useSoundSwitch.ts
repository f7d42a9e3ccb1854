import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { showToast } from '@/stores/ui/overlays';

/** The switch for the notification sound. If possible, the service saves it for the user's other phones. */
export function useSoundSwitch() {
  const soundEnabled = useNotificationStore((state) => state.soundEnabled);
  const toggle = useNotificationStore((state) => state.toggleSound);

  async function toggleSound() {
    const isSaved = await toggle();
    if (!isSaved) showToast('Changed on this phone only', 'warning');
    return isSaved;
  }

  return { soundEnabled, toggleSound };
}
