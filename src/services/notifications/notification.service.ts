/*
 * Reads and changes notifications, their settings and low-stock products for a tenant or one of
 * its branches. Reads pass through settled(), which turns a failed request into an empty value
 * with its failure beside it; changes pass through tell(), which reduces the outcome to true or
 * false. Callers therefore need no catch for a failed request, but have to look at the failure or
 * the boolean to notice one.
 */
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
import { readAllPages, readListPage, readPage } from '@/services/core/listPage';
import { atPlace } from '@/services/core/path';
import type { Branch } from '@/services/core/place';
import { ProductService } from '@/services/products/product.service';
import { type LoadFailure, toLoadFailure } from '@/utils/failures/loadFailure';
import { NOTIFICATION_API_CONFIG, TIMEOUT } from './notification.endpoints';

const { MAIN, SUB } = NOTIFICATION_API_CONFIG;

/** After a failure, `value` is that of an empty response. */
export interface Answer<Value> {
  value: Value;
  /**
   * Null after a success. This is what tells an empty list, or a count of 0, from a request that
   * failed.
   */
  failure: LoadFailure | null;
}

const QUESTION = { fallback: 'Failed to fetch notifications', timeoutMs: TIMEOUT };

/**
 * Both outcomes are handled in one then(), so the resulting promise fulfils either way. The empty
 * value is built by the caller before the answer is known.
 */
const settled = <Value>(reading: Promise<Value>, empty: Value): Promise<Answer<Value>> =>
  reading.then(
    (value) => ({ value, failure: null }),
    (reason) => ({ value: empty, failure: toLoadFailure(reason) }),
  );

/**
 * Keeps only the rows of the page read; its other details, such as a total, are dropped.
 */
const readWhole = <Row>(path: string, readRow: (row: unknown) => Row) =>
  settled<Row[]>(
    readPage(path, QUESTION, readRow).then(({ data }) => data),
    [],
  );

/** Returns whether the service has accepted it. All these changes are idempotent. */
async function tell(method: 'PUT' | 'DELETE', path: string, body?: unknown): Promise<boolean> {
  // A repeated call does no harm, so a caller that gets false may simply try again.
  try {
    await change(method, path, { body, fallback: 'The change was refused', timeoutMs: TIMEOUT });
    return true;
  } catch (failure) {
    console.warn(`[notifications] ${method} ${path} failed`, failure);
    return false;
  }
}

/**
 * Serves three uses: reading the service's answer, standing in after a failure, and giving
 * defaults when there is no answer at all. A branch that is null or empty text is left out as
 * undefined.
 */
const getDefaultSettings = (userId: Identifier, tenantId: Identifier, branch?: Branch, answer?: unknown) =>
  readSettings(answer, { userId, tenantId, subLocationId: branch || undefined });

/** Works in the background, so it never throws. */
export const NotificationService = {
  getNotifications: (tenantId: Identifier, branch?: Branch) =>
    readWhole(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), readNotification),

  getNotificationsPaginated(tenantId: Identifier, branch?: Branch, page = 1, limit = 20) {
    // The same page and limit go into the request and into the empty page used after a failure, so
    // callers get back the paging they asked for in both cases.
    const question = { ...QUESTION, query: { page, limit }, as: 'notifications', totalAs: 'count' };
    return settled(
      readPage(atPlace(MAIN.GET_ALL, SUB.GET_ALL)(tenantId, branch), question, readNotification),
      readListPage(null, readNotification, question.query),
    );
  },

  getUnreadCount: (tenantId: Identifier, branch?: Branch) =>
    settled(
      read(atPlace(MAIN.GET_UNREAD_COUNT, SUB.GET_UNREAD_COUNT)(tenantId, branch), QUESTION).then(
        readUnreadCount,
      ),
      0,
    ),

  markAsRead: (tenantId: Identifier, branch?: Branch) =>
    tell('PUT', atPlace(MAIN.MARK_AS_READ, SUB.MARK_AS_READ)(tenantId, branch)),

  markSingleAsRead: (id: Identifier, tenantId: Identifier, branch?: Branch) =>
    tell('PUT', atPlace(MAIN.MARK_SINGLE_AS_READ, SUB.MARK_SINGLE_AS_READ)(tenantId, branch, id)),

  deleteNotification: (id: Identifier, tenantId: Identifier, branch?: Branch) =>
    tell('DELETE', atPlace(MAIN.DELETE, SUB.DELETE)(tenantId, branch, id)),

  deleteOldNotifications: (tenantId: Identifier, branch?: Branch) =>
    tell('DELETE', atPlace(MAIN.DELETE_OLD, SUB.DELETE_OLD)(tenantId, branch)),

  // Settings that don't exist yet aren't meant to be a failure: nullIfMissing comes before the
  // defaults are filled in, so such an answer has a null failure. Other errors give the same
  // defaults, but with the failure set.
  getNotificationSettings: (userId: Identifier, tenantId: Identifier, branch?: Branch) =>
    settled(
      read(atPlace(MAIN.GET_SETTINGS, SUB.GET_SETTINGS)(tenantId, branch, userId), QUESTION)
        .catch(nullIfMissing)
        .then((answer) => getDefaultSettings(userId, tenantId, branch, answer)),
      getDefaultSettings(userId, tenantId, branch),
    ),

  updateNotificationSettings(settings: NotificationSettings) {
    // The settings carry their own place and user, which choose the path; the whole object is then
    // sent as the body.
    const { tenantId, subLocationId, userId } = settings;
    return tell(
      'PUT',
      atPlace(MAIN.UPDATE_SETTINGS, SUB.UPDATE_SETTINGS)(tenantId, subLocationId, userId),
      settings,
    );
  },

  // The threshold stands before the branch in this signature but after it in the path's arguments,
  // since the ids of the place come first there.
  checkLowQuantityProducts: (tenantId: Identifier, threshold = DEFAULT_THRESHOLD, branch?: Branch) =>
    readWhole(
      atPlace(MAIN.GET_LOW_QUANTITY, SUB.GET_LOW_QUANTITY)(tenantId, branch, threshold),
      readLowQuantityProduct,
    ),

  /** All products below their own threshold, as on the low-stock screen. */
  getLowStockProducts: (tenantId: Identifier, branch?: Branch) =>
    settled<LowQuantityProduct[]>(
      readAllPages((paging) =>
        ProductService.getProducts(tenantId, branch, paging, { lowStockOnly: true }),
      ).then((products) => products.map(toLowQuantityProduct)),
      [],
    ),

  /** The number of those products, without loading them. */
  countLowStockProducts: (tenantId: Identifier, branch?: Branch) =>
    settled(
      ProductService.getProducts(tenantId, branch, { page: 1, limit: 1 }, { lowStockOnly: true }).then(
        ({ total }) => total,
      ),
      0,
    ),

  getDefaultSettings,
};
