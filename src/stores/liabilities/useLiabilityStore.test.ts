import { liabilityFormValues, liabilityInput } from '@/domain/liabilities/liabilityForm';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useLiabilityStore } from './useLiabilityStore';

const service = testing(API_CONFIG.BASE_URL);
const state = useLiabilityStore.getState;

test('an edit shows at once, also where the service answers without the liability', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, tenantId } = userOf(business, 'accountant');
  await service.addLiabilities(email, [{ name: 'Van', initial_amount: 500 }]);
  await useAuthStore.getState().login(email, password);
  await state().fetchLiabilities();
  const [van] = state().liabilities;
  const edited = { ...liabilityFormValues(van), name: 'Truck', initial_amount: '600' };
  await service.addFault({ email, method: 'PUT', next: 1, kind: 'refuse', status: 200, body: {} });
  await state().updateLiability({ ...liabilityInput(edited, [], van), id: van?.id ?? '', tenantId });
  expect(state().liabilities).toEqual([
    { ...van, name: 'Truck', initial_amount: 600, remaining_amount: 600 },
  ]);
});
