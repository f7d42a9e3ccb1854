import { useEffect } from 'react';
import { branchOfUser, type ListedUser } from '@/domain/users/user';
import type { ActivityFilters, ActivityType, UserActivity } from '@/domain/users/userActivity';
import { newestInSight } from '@/hooks/data/lists/newestInSight';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCurrentPeriod } from '@/hooks/ui/usePeriod';
import { dataOf, type PaginatedList, type UserServiceResult } from '@/services/users/result';
import { userService } from '@/services/users/user.service';
import type { Pagination } from '@/services/users/userActivities';
import type { DateRange } from '@/utils/values/periods';
import { useUserActivityService } from './useUserActivityService';

type Filters = DateRange & { activityType: ActivityType };
type Ask = (
  filters: ActivityFilters,
  pagination: Pagination,
) => Promise<UserServiceResult<PaginatedList<UserActivity>>>;

/** A numbered list of activities, by default of this month. */
function useActivityList(source: string, ask: Ask, pause: number) {
  const list = usePagedList<UserActivity, Filters>({
    source,
    async load({ page, limit, search, filters }) {
      const { items, total } = await dataOf(
        ask({ ...filters, searchTerm: search }, { page, pageSize: limit }),
      );
      return { data: items, total };
    },
    filters: { ...useCurrentPeriod(), activityType: '' },
    isNumbered: true,
    search: { pause },
  });
  return newestInSight(list);
}

export type ActivityList = ReturnType<typeof useActivityList>;

/** The activities of all users at the signed-in user's place. */
export function useLocationActivities() {
  const { tenantId, subLocationId } = useSignedIn();
  return useActivityList(
    `${tenantId} ${subLocationId}`,
    (filters, pagination) => userService.getUserActivities(tenantId, subLocationId, filters, pagination),
    300,
  );
}

/** One user's activities, requested at that user's place. */
export function useActivitiesOf(user: ListedUser) {
  const { getUserActivities } = useUserActivityService();
  const whose = { userId: user.id, subLocationId: branchOfUser(user) };
  return useActivityList(
    String(user.id),
    (filters, pagination) => getUserActivities({ ...whose, ...filters, pagination }),
    0,
  );
}

/** The newest page of activities at this place that the signed-in user may see. */
export function useActivityLog() {
  const { tenantId, subLocationId, userId } = useSignedIn();
  const list = usePagedList<UserActivity, null, number>({
    source: `${tenantId} ${subLocationId} ${userId}`,
    async load({ limit }) {
      const page = await dataOf(
        userService.getUserActivities(tenantId, subLocationId, {}, { page: 1, pageSize: limit }),
      );
      return { data: page.items, total: page.items.length, summary: page.pageSize };
    },
    filters: null,
    pageSize: 20,
  });
  const { summary: servedSize, setPageSize } = list;
  useEffect(() => {
    if (servedSize) setPageSize(servedSize);
  }, [servedSize, setPageSize]);
  return list;
}
