/*
 * Derives the lists and counts that are shown from notifications and low-stock products, leaving
 * the given arrays unchanged.
 */
import type { LowQuantityProduct, Notification } from './notification';
import { readableMessage } from './notificationTexts';

export const TRAY_ROWS = 10;

export const unreadOf = (items: Notification[]) => items.filter(({ isRead }) => !isRead);

export function searchNotifications(items: Notification[], search: string): Notification[] {
  if (!search.trim()) return items;
  const wanted = search.toLowerCase();
  // Searching the readable message keeps the removed user id from producing matches.
  return items.filter((item) =>
    [item.title, readableMessage(item), item.type].some((text) => text.toLowerCase().includes(wanted)),
  );
}

/** The number of notifications older than seven calendar days. */
export function countOld(items: Notification[], now: Date): number {
  // Copied because setDate changes the date in place, which would shift the caller's now.
  const limit = new Date(now);
  limit.setDate(limit.getDate() - 7);
  return items.filter(({ createdAt }) => new Date(createdAt) < limit).length;
}

export function lowestInStock(products: LowQuantityProduct[]): LowQuantityProduct[] {
  // Copied first because sort reorders its own array.
  return [...products].sort((a, b) => a.totalQuantity - b.totalQuantity).slice(0, TRAY_ROWS);
}
