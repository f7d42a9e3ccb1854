import { type Identifier, sameId } from '@/domain/identifier';
import { may } from '@/domain/session/rights';
import { readRecord, readText } from '@/utils/values/records';
import { NOTIFICATION_TYPES, type Notification, type NotificationType } from './notification';

/** The kinds that each role hears of. */
export const NOTIFICATION_PERMISSIONS: Record<string, readonly NotificationType[]> = {
  admin: NOTIFICATION_TYPES,
  manager: NOTIFICATION_TYPES.filter((type) => type !== 'new notification'),
  accountant: [
    'cash',
    'bank',
    'debt',
    'sales',
    'expense',
    'pos',
    'sales return',
    'stock adjustment',
    'low quantity',
  ],
  supervisor: [
    'sales',
    'low quantity',
    'service',
    'stock adjustment',
    'new notification',
    'product',
    'return',
    'supply',
  ],
  storekeeper: [
    'product',
    'low quantity',
    'return',
    'supply',
    'resupplied',
    'damaged',
    'promo',
    'stock adjustment',
  ],
  attendant: ['sales', 'pos', 'sales return', 'new notification', 'service'],
};

const OF_SALES = ['sales', 'pos', 'sales return'];

export const kindsOf = (role: string): readonly string[] => NOTIFICATION_PERMISSIONS[role] ?? [];

/** Whether a user gets to see a notification. Of the sales an attendant sees only their own. */
export function isFor(
  { type, message }: Pick<Notification, 'type' | 'message'>,
  role: string,
  userId: Identifier,
): boolean {
  if (!kindsOf(role).includes(type)) return false;
  if (role !== 'attendant' || !OF_SALES.includes(type)) return true;
  const id = String(userId);
  const afterMarks = message.split('Created by: ').slice(1);
  return afterMarks.some((rest) => rest.startsWith(id) && !/^[\w-]/.test(rest.slice(id.length)));
}

/** Whether a notice says that it comes from another business or branch. One that doesn't say is taken. */
export function isFromElsewhere(
  notice: unknown,
  own: { tenantId?: Identifier; subLocationId?: Identifier | null },
): boolean {
  const sent = readRecord(notice);
  return (['tenantId', 'subLocationId'] as const).some((name) => {
    const named = readText(sent[name]);
    return name in own && named !== '' && !sameId(named, own[name]);
  });
}

/** Notices have other words for two of the kinds. */
export function kindOfNotice(type: string): string {
  const kind = type.toLowerCase();
  if (kind === 'damage') return 'damaged';
  return kind === 'low stock' ? 'low quantity' : kind;
}

/** The tray shows less than the feed. */
export function isInTray({ type }: Notification, role: string): boolean {
  if (OF_SALES.includes(type)) return may(role, 'viewSalesNotifications');
  if (type === 'expense') return may(role, 'viewExpenseNotifications');
  return type !== 'low quantity' || may(role, 'viewLowStockNotifications');
}
