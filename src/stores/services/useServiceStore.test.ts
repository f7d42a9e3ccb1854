import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useServiceStore } from './useServiceStore';

const service = testing(API_CONFIG.BASE_URL);

test('an edited service is in its list at once, where the next edit starts from', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  await service.addService({ email, name: 'Wash', price: 100 });
  const { fetchServices, updateService } = useServiceStore.getState();
  const { tenantId } = business;
  await fetchServices(tenantId);
  const find = () => useServiceStore.getState().services.find(({ name }) => name === 'Wash');
  const wash = find();
  if (!wash) throw new Error('There is none to edit');
  const { id: serviceId, createdAt: _, ...entries } = wash;
  await updateService({ tenantId, serviceId, service: { ...entries, price: 120 } });
  expect(find()).toEqual({ ...wash, price: 120 });
});
