import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { newestSupplier } from './newestSupplier';

const service = testing(API_CONFIG.BASE_URL);

test('an order that has waited names its supplier as it is called by now; one that has gone is up to the service', async () => {
  const { email, password } = userOf(await service.createBusiness({ branch: false }), 'admin');
  await useAuthStore.getState().login(email, password);
  const { tenant } = useAuthStore.getState();
  const tenantId = String(tenant?.id);
  const contact = { fName: 'Ama', lName: 'Osei', email: 'ama@alfa.example', phone: '1', address: 'Here' };
  const alfa = await supplierService.createSupplier({ ...contact, businessName: 'Alfa', tenantId });

  await supplierService.updateSupplier({ ...alfa, businessName: 'Alfa Ltd' });
  expect(await newestSupplier(alfa)).toMatchObject({ businessName: 'Alfa Ltd' });
  await supplierService.deleteSupplier(tenantId, null, alfa.id);
  expect(await newestSupplier(alfa)).toEqual(alfa);
});
