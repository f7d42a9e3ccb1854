/*
 * Defines notifications, their settings and low-stock products, and builds them from untyped
 * answers. The readers pass each answer through readRecord and convert field by field, so gaps
 * become empty texts, false or a default, while the optional ids stay undefined.
 * NOTIFICATION_TYPES feeds both the type union and the default for allowed types.
 */
import type { Identifier } from '@/domain/identifier';
import { lowStockFigures } from '@/domain/inventory/lowStock';
import type { Product } from '@/domain/products/product';
import { totalStock } from '@/domain/products/productStock';
import { safeNumber } from '@/utils/values/numbers';
import { type OrOther, readFlag, readList, readRecord, readText } from '@/utils/values/records';

/**
 * A type added here also needs an icon in notificationTexts.ts, whose table must cover the whole
 * union, and reaches admins and managers at once, because their lists derive from this one.
 */
export const NOTIFICATION_TYPES = [
  'product',
  'cash',
  'bank',
  'debt',
  'sales',
  'low quantity',
  'return',
  'supply',
  'expense',
  'resupplied',
  'pos',
  'sales return',
  'damaged',
  'promo',
  'stock adjustment',
  'new notification',
  'service',
] as const;

export type NotificationType = (typeof NOTIFICATION_TYPES)[number];

export interface Notification {
  id: Identifier;
  title: string;
  message: string;
  /**
   * Can be a text outside the list, since readNotification doesn't check it.
   */
  type: OrOther<NotificationType>;
  isRead: boolean;
  /**
   * Empty if none was sent; formatTime then says "Unknown time" and countOld leaves the item out.
   */
  createdAt: string;
  /** The id of the record that it is about. */
  linkId?: string;
  tenantId: Identifier;
  subLocationId?: Identifier;
  /** Set by the app, if the sound is played elsewhere. */
  _skipSound?: boolean;
  /** Set by the app: it only came through the channel and isn't in the service's list. */
  _isOnlyHere?: boolean;
}

/** A tapped system notification whose record hasn't been opened yet. */
export interface NotificationTap {
  type: string;
  linkId: string;
  title?: string;
  message?: string;
}

export interface NotificationSettings {
  userId: Identifier;
  tenantId: Identifier;
  subLocationId?: Identifier;
  enabled: boolean;
  soundEnabled: boolean;
  emailEnabled: boolean;
  pushEnabled: boolean;
  lowQuantityThreshold: number;
  allowedTypes: string[];
}

export interface LowQuantityProduct {
  id: string;
  name: string;
  sku: string;
  totalQuantity: number;
  lowStockThreshold: number;
}

/**
 * Stands in for a missing threshold only; a threshold of 0 that was sent is kept.
 */
export const DEFAULT_THRESHOLD = 5;

/**
 * The body is used only if the message is null or missing, so an empty message stays empty. A
 * missing id becomes an empty text, which toArrival replaces with the current time.
 */
export function readNotification(value: unknown): Notification {
  const sent = readRecord(value);
  return {
    id: readText(sent.id),
    title: readText(sent.title),
    message: readText(sent.message ?? sent.body),
    type: readText(sent.type),
    isRead: readFlag(sent.isRead) ?? false,
    createdAt: readText(sent.createdAt),
    linkId: readText(sent.linkId) || undefined,
    tenantId: readText(sent.tenantId),
    subLocationId: readText(sent.subLocationId) || undefined,
  };
}

/**
 * The first field that isn't null or missing wins, even if it is zero: { count: 0, total: 9 }
 * gives 0.
 */
export function readUnreadCount(answer: unknown): number {
  const { count, unreadCount, unread, total } = readRecord(answer);
  return typeof answer === 'number' ? answer : safeNumber(count ?? unreadCount ?? unread ?? total);
}

/** The owner is never taken from the response, because it determines where the settings are saved. */
export function readSettings(
  answer: unknown,
  owner: Pick<NotificationSettings, 'userId' | 'tenantId' | 'subLocationId'>,
): NotificationSettings {
  const sent = readRecord(answer);
  // An empty or missing list is read as all types. The fallback is a copy, so changing the
  // settings can't alter the shared list.
  const allowedTypes = readList(sent.allowedTypes).map(readText);
  return {
    ...owner,
    enabled: readFlag(sent.enabled ?? sent.notificationsEnabled) ?? true,
    soundEnabled: readFlag(sent.soundEnabled ?? sent.soundNotifications) ?? true,
    emailEnabled: readFlag(sent.emailEnabled ?? sent.emailNotifications) ?? false,
    pushEnabled: readFlag(sent.pushEnabled ?? sent.pushNotifications) ?? false,
    lowQuantityThreshold: safeNumber(sent.lowQuantityThreshold ?? DEFAULT_THRESHOLD),
    allowedTypes: allowedTypes.length > 0 ? allowedTypes : [...NOTIFICATION_TYPES],
  };
}

export function toLowQuantityProduct(product: Product): LowQuantityProduct {
  return {
    id: product.id,
    name: product.name,
    sku: product.sku,
    totalQuantity: totalStock(product),
    lowStockThreshold: lowStockFigures(product).threshold,
  };
}

/**
 * A totalQuantity of 0 is kept here even beside a quantity of 4, whereas totalStock would go on to
 * the 4.
 */
export function readLowQuantityProduct(value: unknown): LowQuantityProduct {
  const sent = readRecord(value);
  return {
    id: readText(sent.id),
    name: readText(sent.name),
    sku: readText(sent.sku),
    totalQuantity: safeNumber(sent.totalQuantity ?? sent.quantity),
    lowStockThreshold: safeNumber(sent.lowStockThreshold ?? DEFAULT_THRESHOLD),
  };
}
