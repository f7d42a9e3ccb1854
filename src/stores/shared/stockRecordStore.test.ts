import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAdjustmentStore } from '@/stores/adjustments/useAdjustmentStore';
import { useDamageStore } from '@/stores/damages/writeOffStores';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';

const service = testing(API_CONFIG.BASE_URL);

async function signIn() {
  const business = await service.createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  return { email, tenantId: business.tenantId };
}

test('a filter stays in force until it is given anew', async () => {
  const { email, tenantId } = await signIn();
  const state = useDamageStore.getState;
  const old = await service.recordDamage({ email, at: '2020-03-05T12:00:00.000Z' });
  await service.recordDamage({ email });
  await state().fetchDamages(tenantId, null, { startDate: '2020-03-01', endDate: '2020-03-31' });
  await state().fetchDamages(tenantId, null, { page: 1 });
  expect(state()).toMatchObject({
    damages: [{ id: old.id }],
    pagination: { limit: 20, total: 1 },
    hasFetched: true,
  });
});

test('a record that is not found fails its caller and leaves none selected', async () => {
  const { email, tenantId } = await signIn();
  const state = useAdjustmentStore.getState;
  const { id } = await service.adjustStock({ email });
  await state().getAdjustmentById(tenantId, id);
  expect(state().selectedAdjustment?.id).toBe(id);
  await expect(state().getAdjustmentById(tenantId, 'unknown')).rejects.toMatchObject({ status: 404 });
  expect(state().selectedAdjustment).toBeNull();

  await service.addFault({ tenantId, kind: 'refuse', status: 200, body: { success: true } });
  await expect(state().getAdjustmentById(tenantId, id)).resolves.toBeNull();
});
