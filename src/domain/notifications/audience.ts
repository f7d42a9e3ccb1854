import { type Identifier, sameId } from '@/domain/identifier';
import { may } from '@/domain/session/rights';
import type { TenantUserRole } from '@/domain/session/session';
import { readRecord, readText } from '@/utils/values/records';
import { NOTIFICATION_TYPES, type Notification, type NotificationType } from './notification';

/** The types of notifications that each role receives. */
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
} satisfies Record<TenantUserRole, readonly NotificationType[]>;

const OF_SALES = ['sales', 'pos', 'sales return'];

export const kindsOf = (role: string): readonly string[] => NOTIFICATION_PERMISSIONS[role] ?? [];

/** Whether a user may see a notification. Attendants only see those of their own sales. */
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

/** Whether a message names somebody, as in "by Ada Stone". */
export const namesPerson = (message: string, name: string) =>
  name !== '' &&
  message
    .split(name)
    .slice(1)
    .some((rest) => !/^\p{L}/u.test(rest));

/** Whether a notification is from another business or branch. Without that information it is accepted. */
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

/** Pushed notifications have other names for two of the types. */
export function kindOfNotice(type: string): string {
  const kind = type.toLowerCase();
  if (kind === 'damage') return 'damaged';
  return kind === 'low stock' ? 'low quantity' : kind;
}

/** The notification tray shows fewer types than the full list. */
export function isInTray({ type }: Notification, role: string): boolean {
  if (OF_SALES.includes(type)) return may(role, 'viewSalesNotifications');
  if (type === 'expense') return may(role, 'viewExpenseNotifications');
  return type !== 'low quantity' || may(role, 'viewLowStockNotifications');
}
