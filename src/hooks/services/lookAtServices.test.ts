import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ServiceService } from '@/services/services/service.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtServices } from './lookAtServices';
import { loadService } from './useServices';

const service = testing(API_CONFIG.BASE_URL);

test('services are billed at the price that stood in the form, or not at all', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  const { tenantId } = business;
  const { id } = await service.addService({ email, name: 'Haircut', price: 10 });
  const haircut = await loadService(id);
  if (!haircut) throw new Error('The service is missing');

  const renew = jest.fn();
  const updated = { ...haircut, name: 'Cut', price: 15 };
  await ServiceService.updateService({ tenantId, serviceId: id, service: updated });
  await expect(lookAtServices([haircut], renew)).rejects.toThrow('New prices: Haircut.');
  expect(renew).toHaveBeenCalledWith([expect.objectContaining({ price: 15 })]);
  expect(await lookAtServices([{ ...haircut, price: 15 }], renew)).toMatchObject([{ name: 'Cut' }]);

  await ServiceService.deleteService(tenantId, id);
  expect(await lookAtServices([haircut], renew)).toEqual([haircut]);
});
