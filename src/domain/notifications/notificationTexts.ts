import type { Notification, NotificationType } from './notification';

const ICONS = new Map<string, string>(
  Object.entries({
    product: '📦',
    cash: '💵',
    bank: '🏦',
    debt: '📝',
    sales: '💰',
    'low quantity': '⚠️',
    return: '🔄',
    supply: '🚚',
    expense: '💸',
    resupplied: '📦',
    pos: '💳',
    'sales return': '↩️',
    damaged: '💔',
    promo: '🎉',
    'stock adjustment': '📊',
    'new notification': '🔔',
    service: '🔧',
  } satisfies Record<NotificationType, string>),
);

export const getNotificationIcon = (type: string) => ICONS.get(type) ?? '📢';

/** The message without the user id, which only the app needs. */
export const readableMessage = ({ message }: Pick<Notification, 'message'>) =>
  message.replace(/\s*Created by: (?=\S*\d)[\w-]+\.?/g, '').trim();

/**
 * The text for an empty list of unread notifications. The service's count includes older ones.
 *
 * @param none the text if there aren't any
 */
export const nothingUnread = (unreadCount: number, none: string) =>
  unreadCount === 0 ? none : 'None of the latest notifications is unread';

/** A notification's age as a short text. */
export function formatTime(createdAt: string, now: number): string {
  const created = new Date(createdAt);
  const minutes = Math.floor((now - created.getTime()) / 60_000);
  const hours = Math.floor(minutes / 60);
  if (Number.isNaN(minutes)) return 'Unknown time';
  if (minutes < 1) return 'Just now';
  if (hours < 1) return `${minutes}m ago`;
  if (hours < 24) return `${hours}h ago`;
  return hours < 7 * 24 ? `${Math.floor(hours / 24)}d ago` : created.toLocaleDateString();
}

/** A tab's name, with its number once that is known. */
export const tabTitle = (name: string, count: number | null) =>
  count === null ? name : `${name} (${count})`;
