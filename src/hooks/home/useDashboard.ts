import { useLoad } from '@/hooks/data/useLoad';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useToday } from '@/hooks/ui/useToday';
import { UserDashboardService } from '@/services/home/dashboard.service';
import { type Period, periodRange } from '@/utils/values/periods';

/** The signed-in user's own figures and activities in a period. */
export function useDashboard(period: Period) {
  const { tenantId, userId, subLocationId } = useSignedIn();
  const today = useToday();
  return useLoad([tenantId, userId, subLocationId, period, today].join(' '), () =>
    UserDashboardService.getUserDashboardStats(tenantId, userId, {
      period,
      ...periodRange(period, new Date()),
      subLocationId,
    }),
  );
}
