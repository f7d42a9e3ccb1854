import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { secureStorage } from '@/services/core/secureStorage';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { authService } from './auth.service';

const service = testing(API_CONFIG.BASE_URL);

test.each([
  [401, false],
  [500, true],
])('a stored session that the service answers with %i is kept: %s', async (status, isKept) => {
  const business = await service.createBusiness({ branch: false });
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  await service.addFault({
    tenantId: business.tenantId,
    path: 'verify-token',
    kind: 'refuse',
    status,
    share: 1,
  });
  expect(await authService.isAuthenticated()).toBe(false);
  expect(Boolean(await secureStorage.getToken())).toBe(isKept);
});
