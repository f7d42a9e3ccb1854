/*
 * Reads the log of what users did, either for a whole location or for one user, and single entries
 * of it. Both lists go through `readActivities`, which turns filters and paging into a query and
 * returns the page under `data`. They differ in how they fail: the list of a location is wrapped
 * by `toResult` and yields a failed result, while the two functions for one user reject, so their
 * callers must catch errors.
 */
import type { Identifier } from '@/domain/identifier';
import { type ActivityFilters, readUserActivity } from '@/domain/users/userActivity';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { needed, readOne } from '@/services/core/oneRecord';
import { atPlace } from '@/services/core/path';
import type { Branch, Place } from '@/services/core/place';
import { readPaginatedList, toResult } from './result';

const { USER_ACTIVITIES } = API_CONFIG.ENDPOINTS;

const FALLBACK = 'Failed to fetch activities';

export interface Pagination {
  page?: number;
  pageSize?: number;
}

/** A user, and the user's place. */
type UserAtPlace = Place & { userId: Identifier };

/** The two lists have different names for the search text. */
async function readActivities(
  path: string,
  searchKey: 'search' | 'searchTerm',
  { startDate, endDate, activityType, searchTerm }: ActivityFilters,
  { page = 1, pageSize = 10 }: Pagination,
) {
  // `pageSize` is sent as `limit`. The key of the search text is computed: for "Deleted", one
  // user's list sends `search=Deleted` and a location's list sends `searchTerm=Deleted`.
  const query = { page, limit: pageSize, startDate, endDate, activityType, [searchKey]: searchTerm };
  return { data: await readPaginatedList(path, { query, fallback: FALLBACK }, readUserActivity) };
}

/** The activities of a whole location that the signed-in user may see. */
export function getUserActivitiesLegacy(
  tenantId: Identifier,
  subLocationId?: Branch,
  filters: ActivityFilters = {},
  pagination: Pagination = {},
) {
  const path = atPlace(USER_ACTIVITIES.MAIN, USER_ACTIVITIES.SUB)(tenantId, subLocationId);
  return toResult(() => readActivities(path, 'searchTerm', filters, pagination));
}

export function readActivitiesOfUser(
  user: UserAtPlace,
  filters: ActivityFilters,
  pagination: Pagination = {},
) {
  const { tenantId, subLocationId, userId } = user;
  // The endpoints don't agree on the order of ids: tenant, branch, user for a branch, but user,
  // tenant for the main location. Both are of type `Identifier`, so the compiler wouldn't notice a
  // swap.
  const path = subLocationId
    ? USER_ACTIVITIES.SUB_ACTIVITIES(tenantId, subLocationId, userId)
    : USER_ACTIVITIES.MAIN_ACTIVITIES(userId, tenantId);
  return readActivities(path, 'search', filters, pagination);
}

export async function readActivityOfUser(user: UserAtPlace, activityId: Identifier) {
  const { tenantId, subLocationId, userId } = user;
  const path = subLocationId
    ? USER_ACTIVITIES.SUB_ACTIVITY_BY_ID(userId, tenantId, subLocationId, activityId)
    : USER_ACTIVITIES.MAIN_ACTIVITY_BY_ID(userId, tenantId, activityId);
  // An entry that isn't found becomes the error "Activity not found", so callers never have to
  // handle an empty value.
  return readOne(path, {
    ...{ id: activityId, as: ['activity'], readRow: readUserActivity },
    fallback: 'Failed to fetch activity details',
  }).then(needed('Activity not found'));
}
