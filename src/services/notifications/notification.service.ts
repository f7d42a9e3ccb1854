import type { Identifier } from '@/domain/identifier';
import {
  DEFAULT_THRESHOLD,
  type LowQuantityProduct,
  type NotificationSettings,
  readLowQuantityProduct,
  readNotification,
  readSettings,
  readUnreadCount,
  toLowQuantityProduct,
} from '@/domain/notifications/notification';
import { change, nullIfMissing, read } from '@/services/core/client';
import { readAllPages, readListPage } from '@/services/core/listPage';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { ProductService } from '@/services/products/product.service';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { readList, readRecord } from '@/utils/values/records';
import { NOTIFICATION_API_CONFIG, TIMEOUT } from './notification.endpoints';

const { MAIN, SUB } = NOTIFICATION_API_CONFIG;

/** After a failure, `value` is that of an empty response. */
export interface Answer<Value> {
  value: Value;
  failure: LoadFailure | null;
}

/** @param settle handles errors that are valid answers: `nullIfMissing` if there may be nothing yet */
async function ask<Value>(
  path: string,
  reader: (answer: unknown) => Value,
  settle?: (failure: unknown) => null,
): Promise<Answer<Value>> {
  const fallback = 'Failed to fetch notifications';
  try {
    const answer = await read(path, { fallback, timeoutMs: TIMEOUT }).catch(settle);
    return { value: reader(answer), failure: null };
  } catch (reason) {
    return { value: reader(undefined), failure: toLoadFailure(reason, fallback) };
  }
}

/** Returns whether the service has accepted it. All these changes are idempotent. */
async function tell(method: 'PUT' | 'DELETE', path: string, body?: unknown): Promise<boolean> {
  try {
    await change(method, path, { body, fallback: 'The change was refused', timeoutMs: TIMEOUT });
    return true;
  } catch (failure) {
    console.warn(`[notifications] ${method} ${path} failed`, failure);
    return false;
  }
}

const getDefaultSettings = (userId: Identifier, tenantId: Identifier, branch?: Branch, answer?: unknown) =>
  readSettings(answer, { userId, tenantId, subLocationId: branch || undefined });

/** Works in the background, so it never throws. */
export const NotificationService = {
  getNotifications: (tenantId: Identifier, branch?: Branch) =>
    ask(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), (answer) =>
      readList(answer).map(readNotification),
    ),

  getNotificationsPaginated: (tenantId: Identifier, branch?: Branch, page = 1, limit = 20) =>
    ask(atPlace(MAIN.GET_PAGINATED, SUB.GET_PAGINATED)(tenantId, branch, page, limit), (answer) => {
      const { data, notifications, total, count, ...figures } = readRecord(answer);
      const served = { ...figures, data: data || notifications, total: total || count };
      return readListPage(Array.isArray(answer) ? answer : served, readNotification, { page, limit });
    }),

  getUnreadCount: (tenantId: Identifier, branch?: Branch) =>
    ask(atPlace(MAIN.GET_UNREAD_COUNT, SUB.GET_UNREAD_COUNT)(tenantId, branch), readUnreadCount),

  markAsRead: (tenantId: Identifier, branch?: Branch) =>
    tell('PUT', atPlace(MAIN.MARK_AS_READ, SUB.MARK_AS_READ)(tenantId, branch)),

  markSingleAsRead: (id: Identifier, tenantId: Identifier, branch?: Branch) =>
    tell('PUT', atPlace(MAIN.MARK_SINGLE_AS_READ, SUB.MARK_SINGLE_AS_READ)(tenantId, branch, id)),

  deleteNotification: (id: Identifier, tenantId: Identifier, branch?: Branch) =>
    tell('DELETE', atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, id)),

  deleteOldNotifications: (tenantId: Identifier, branch?: Branch) =>
    tell('DELETE', atPlace(MAIN.DELETE_OLD, SUB.DELETE_OLD)(tenantId, branch)),

  getNotificationSettings: (userId: Identifier, tenantId: Identifier, branch?: Branch) =>
    ask(
      atPlace(MAIN.GET_SETTINGS, SUB.GET_SETTINGS)(tenantId, branch, userId),
      (answer) => getDefaultSettings(userId, tenantId, branch, answer),
      nullIfMissing,
    ),

  updateNotificationSettings(settings: NotificationSettings) {
    const { tenantId, subLocationId, userId } = settings;
    return tell(
      'PUT',
      atPlace(MAIN.UPDATE_SETTINGS, SUB.UPDATE_SETTINGS)(tenantId, subLocationId, userId),
      settings,
    );
  },

  checkLowQuantityProducts: (tenantId: Identifier, threshold = DEFAULT_THRESHOLD, branch?: Branch) =>
    ask(atPlace(MAIN.GET_LOW_QUANTITY, SUB.GET_LOW_QUANTITY)(tenantId, branch, threshold), (answer) =>
      readList(answer).map(readLowQuantityProduct),
    ),

  /** All products below their own threshold, as on the low-stock screen. */
  async getLowStockProducts(tenantId: Identifier, branch?: Branch): Promise<Answer<LowQuantityProduct[]>> {
    try {
      const products = await readAllPages((paging) =>
        ProductService.getProducts(tenantId, branch, paging, { lowStockOnly: true }),
      );
      return { value: products.map(toLowQuantityProduct), failure: null };
    } catch (reason) {
      return { value: [], failure: toLoadFailure(reason, 'Failed to fetch low stock products') };
    }
  },

  getDefaultSettings,
};
