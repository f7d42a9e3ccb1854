import type { Identifier } from '@/domain/identifier';
import type { ActivityFilters } from '@/domain/users/userActivity';
import type { Branch } from '@/services/core/place';
import { toResult } from '@/services/users/result';
import { type Pagination, readActivitiesOfUser, readActivityOfUser } from '@/services/users/userActivities';
import { ownPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';

interface ActivityQuery extends ActivityFilters {
  /** The signed-in user by default. */
  userId?: Identifier;
  /** The user's branch; by default that of the session. */
  subLocationId?: Branch;
  pagination?: Pagination;
}

function getUserActivities({ userId, subLocationId, pagination, ...filters }: ActivityQuery = {}) {
  return toResult(async () => {
    const { user, tenant } = useAuthStore.getState();
    if (!user || !tenant?.id) throw new Error('User and Tenant are required to fetch activities');
    const place = subLocationId === undefined ? ownPlace() : { ...ownPlace(), subLocationId };
    const whose = { ...place, userId: userId ?? user.id };
    return readActivitiesOfUser(whose, filters, pagination);
  });
}

/** One activity of the signed-in user. Throws, unlike the list. */
async function getUserActivityById(activityId: Identifier) {
  const { user, token } = useAuthStore.getState();
  if (!user || !token) throw new Error('Unauthorized');
  return readActivityOfUser({ ...ownPlace(), userId: user.id }, activityId);
}

/** The activities of one user. Both operations use the session at the time of the call. */
export function useUserActivityService() {
  return { getUserActivities, getUserActivityById };
}
