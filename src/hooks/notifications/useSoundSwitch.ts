import { showToast } from '@/stores/core/overlays';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';

/** The switch for the notification sound, which is saved by the service. */
export function useSoundSwitch() {
  const soundEnabled = useNotificationStore((state) => state.soundEnabled);
  const toggle = useNotificationStore((state) => state.toggleSound);

  async function toggleSound() {
    const isSaved = await toggle();
    if (!isSaved) showToast('The sound setting could not be saved', 'error');
    return isSaved;
  }

  return { soundEnabled, toggleSound };
}
