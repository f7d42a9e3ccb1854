import { useState } from 'react';
import type { Identifier } from '@/domain/identifier';
import type { Notification } from '@/domain/notifications/notification';
import { countOld } from '@/domain/notifications/notificationLists';
import { alert, confirm, showToast } from '@/stores/ui/overlays';
import { counted } from '@/utils/values/texts';
import { useNotifications } from './useNotifications';

interface Wording {
  /** @param unread such as "3 unread notifications" */
  markAllQuestion: (unread: string) => string;
  refreshed: string;
}

/** The actions of the tray and the list, with their confirmations and messages. */
export function useNotificationActions({ markAllQuestion, refreshed }: Wording) {
  const store = useNotifications();
  const [isMarking, setIsMarking] = useState(false);
  const [isClearing, setIsClearing] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [deletingId, setDeletingId] = useState<Identifier | null>(null);

  /** Also reloads after an error: perhaps only the response was lost. */
  async function report(change: Promise<boolean>, done: string, failed: string) {
    if (await change) showToast(done);
    else showToast(failed, 'error');
    store.refreshNotifications();
  }

  async function markAll() {
    const count = store.unreadCount;
    if (count === 0) return alert('No Unread', 'You have no unread notifications');
    const message = markAllQuestion(counted(count, 'unread notification'));
    if (!(await confirm({ title: 'Mark All as Read', message, confirmText: 'Mark All' }))) return;
    setIsMarking(true);
    await report(
      store.markAsRead(),
      `✓ Marked ${count} notification(s) as read`,
      'Failed to mark notifications as read',
    );
    setIsMarking(false);
  }

  async function remove({ id, title }: Notification) {
    const message = `⚠️ Are you sure you want to delete "${title}"? This action cannot be undone.`;
    if (
      !(await confirm({ title: 'Delete Notification', message, confirmText: 'Delete', isDestructive: true }))
    )
      return;
    setDeletingId(id);
    await report(store.deleteNotification(id), '✓ Notification deleted', 'Failed to delete notification');
    setDeletingId(null);
  }

  async function clearOld() {
    const count = countOld(store.notifications, new Date());
    if (count === 0 && !store.hasMore)
      return alert('No Old Notifications', "You don't have any notifications older than 7 days");
    // The service also deletes old ones that aren't loaded, and whose number is unknown.
    const old = store.hasMore ? 'all old notifications' : counted(count, 'old notification');
    const message = `⚠️ This will delete ${old} (older than 7 days). This action cannot be undone.`;
    if (
      !(await confirm({
        title: 'Clear Old Notifications',
        message,
        confirmText: 'Clear Old',
        isDestructive: true,
      }))
    )
      return;
    setIsClearing(true);
    await report(
      store.deleteOldNotifications(),
      store.hasMore ? '✓ Cleared all old notifications' : `✓ Cleared ${count} old notification(s)`,
      'Failed to clear old notifications',
    );
    setIsClearing(false);
  }

  async function refresh() {
    if (isRefreshing || !store.initialized) return;
    setIsRefreshing(true);
    const failure = await store.refreshNotifications();
    setIsRefreshing(false);
    if (failure) showToast(failure.message, 'error');
    else showToast(refreshed);
  }

  return { markAll, isMarking, remove, deletingId, clearOld, isClearing, refresh, isRefreshing };
}

export type NotificationActions = ReturnType<typeof useNotificationActions>;
