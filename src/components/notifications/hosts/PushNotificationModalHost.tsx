import { router } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';
import { AfterOtherLayers } from '@/components/ui/sheets/AfterOtherLayers';
import type { NotificationTap } from '@/domain/notifications/notification';
import { FEED } from '@/hooks/notifications/nativeNotificationService';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { useRecordViewer } from '../viewer/useRecordViewer';

/** Opens the record of a tapped notice over the screen on display, or else the feed. */
export function PushNotificationModalHost() {
  const tap = useNotificationStore((state) => state.pendingNotificationTap);
  const setTap = useNotificationStore((state) => state.setPendingNotificationTap);
  const refresh = useNotificationStore((state) => state.refreshNotifications);
  const { openNotificationRecord, viewer } = useRecordViewer('push', refresh);

  const take = useEffectEvent(async (taken: NotificationTap) => {
    setTap(null);
    if (!(await openNotificationRecord(taken))) router.push(FEED);
  });

  useEffect(() => {
    if (tap) take(tap);
  }, [tap]);

  // iOS can't lay it over an open sheet: it would stay unseen, and with it every message and question from then on.
  return viewer && Platform.OS === 'ios' ? <AfterOtherLayers>{viewer}</AfterOtherLayers> : viewer;
}
