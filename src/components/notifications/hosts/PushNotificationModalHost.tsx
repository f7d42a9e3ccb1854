import { router } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import type { NotificationTap } from '@/domain/notifications/notification';
import { FEED } from '@/hooks/notifications/nativeNotificationService';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { afterLayerLeft } from '@/stores/ui/overlays';
import { useRecordViewer } from '../viewer/useRecordViewer';

/** Opens the record of a tapped notification above the current screen, or else the list of notifications. */
export function PushNotificationModalHost() {
  const tap = useNotificationStore((state) => state.pendingNotificationTap);
  const setTap = useNotificationStore((state) => state.setPendingNotificationTap);
  const refresh = useNotificationStore((state) => state.refreshNotifications);
  const { openNotificationRecord, viewer } = useRecordViewer('push', refresh);

  const take = useEffectEvent(async (taken: NotificationTap) => {
    setTap(null);
    if (await openNotificationRecord(taken)) return;
    await afterLayerLeft();
    router.push(FEED);
  });

  useEffect(() => {
    if (tap) take(tap);
  }, [tap]);

  return viewer;
}
