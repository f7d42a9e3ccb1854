/*
 * Builds the notification paths once for a whole tenant and once for a branch. Each entry is a
 * function that takes the ids of the place first and then its own arguments, so both sets are
 * called alike apart from the branch's id.
 */
import type { Identifier } from '@/domain/identifier';
import { path } from '@/services/core/path';

/** These paths have "tenant" in the singular. The two versions only differ in the ids of the place. */
function endpointsAt<Ids extends Identifier[]>(
  idCount: Ids['length'],
  root: (...ids: Identifier[]) => string,
) {
  // Joins the place's root with a tail that gets only the arguments after the place's ids. For a
  // branch, DELETE(5, 8, 7) has idCount 2, so the tail receives 7:
  // /api/tenant/5/sub-location/8/notifications/7.
  const at =
    <Rest extends Identifier[]>(tail: (...rest: Rest) => string) =>
    (...ids: [...Ids, ...Rest]) =>
      root(...ids) + tail(...(ids.slice(idCount) as Rest));
  const all = at(() => '/notifications');
  // Here "notifications" goes right behind "/api" instead of after the place: /api/tenant/5
  // becomes /api/notifications/tenant/5/subscriptions.
  const subscriptions = (...ids: Ids) =>
    `${root(...ids).replace('/api', '/api/notifications')}/subscriptions`;
  return {
    SUBSCRIPTION: subscriptions,
    UNSUBSCRIPTION: subscriptions,
    GET_ALL: all,
    GET_PAGINATED: at((page: number, limit: number) => path`/notifications?page=${page}&limit=${limit}`),
    GET_UNREAD_COUNT: at(() => '/notifications/unread/count'),
    MARK_AS_READ: at(() => '/notifications/read'),
    MARK_SINGLE_AS_READ: at((id: Identifier) => path`/notifications/${id}/read`),
    DELETE: at((id: Identifier) => path`/notifications/${id}`),
    DELETE_OLD: all,
    CREATE: all,
    LOW_QUANTITY: at(() => '/notifications/low-quantity'),
    GET_LOW_QUANTITY: at((threshold: number) => path`/low-quantity/${threshold}`),
    // The order of the two words differs between reading and saving.
    GET_SETTINGS: at((userId: Identifier) => path`/settings/notifications/${userId}`),
    UPDATE_SETTINGS: at((userId: Identifier) => path`/notifications/settings/${userId}`),
  };
}

export const NOTIFICATION_API_CONFIG = {
  MAIN: endpointsAt<[Identifier]>(1, (tenantId) => path`/api/tenant/${tenantId}`),
  SUB: endpointsAt<[Identifier, Identifier]>(
    2,
    (tenantId, branch) => path`/api/tenant/${tenantId}/sub-location/${branch}`,
  ),
};

export const TIMEOUT = 15_000;
