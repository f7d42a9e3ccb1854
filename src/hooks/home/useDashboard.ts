import { useLoad } from '@/hooks/data/useLoad';
import { useSession } from '@/hooks/session/useSession';
import { useToday } from '@/hooks/ui/useToday';
import { UserDashboardService } from '@/services/home/dashboard.service';
import { type Period, periodRange } from '@/utils/values/periods';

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
