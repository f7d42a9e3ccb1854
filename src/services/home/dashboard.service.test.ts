import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { UserDashboardService } from './dashboard.service';

const service = testing(API_CONFIG.BASE_URL);

test('figures that are no record are a failure, not zeros', async () => {
  const business = await service.createBusiness({ branch: false });
  const { tenantId } = business;
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  for (const data of ['Under maintenance', []]) {
    const body = { success: true, data };
    await service.addFault({ tenantId, path: 'dashboard-stats', kind: 'refuse', status: 200, body });
    await expect(UserDashboardService.getUserDashboardStats(tenantId, 'me')).rejects.toThrow(
      'Failed to fetch dashboard stats',
    );
  }
});
