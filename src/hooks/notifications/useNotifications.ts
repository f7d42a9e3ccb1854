import { formatTime, getNotificationIcon } from '@/domain/notifications/notificationTexts';
import { may } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useNow } from '@/hooks/ui/useNow';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';

/** The signed-in user's notifications, and what the user may do with them. */
export function useNotifications() {
  const store = useNotificationStore();
  const { role } = useSignedIn();
  const now = useNow();
  return {
    ...store,
    role,
    /** The first page is loaded, or has failed. */
    hasAnswer: store.lastFetchTime > 0 || store.failure !== null,
    /** Null until the service has told it. */
    knownUnread: store.servedCount === null ? null : store.unreadCount,
    canDelete: may(role, 'deleteNotifications'),
    canMarkAllAsRead: may(role, 'markAllNotifications'),
    canViewLowStock: may(role, 'viewLowStockNotifications'),
    canViewSalesNotifications: may(role, 'viewSalesNotifications'),
    canViewExpenseNotifications: may(role, 'viewExpenseNotifications'),
    /** A notification's age. */
    formatTime: (createdAt: string) => formatTime(createdAt, now),
    getNotificationIcon,
  };
}
