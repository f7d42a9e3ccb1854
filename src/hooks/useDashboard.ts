import { UserDashboardService } from '@/services/dashboard.service';
import { type Period, periodRange } from '@/utils/periods';
import { useLoad } from './useLoad';
import { useSession } from './useSession';
import { useToday } from './useToday';

/** The signed-in user's own figures and activities of a period. */
export function useDashboard(period: Period) {
  const { tenantId, userId, subLocationId } = useSession();
  const today = useToday();
  const isSignedIn = tenantId !== null && userId !== null;
  return useLoad(
    isSignedIn ? [tenantId, userId, subLocationId, period, today].join(' ') : null,
    () =>
      UserDashboardService.getUserDashboardStats(String(tenantId), String(userId), {
        period,
        ...periodRange(period, new Date()),
        subLocationId,
      }),
    'Failed to load activities',
  );
}
