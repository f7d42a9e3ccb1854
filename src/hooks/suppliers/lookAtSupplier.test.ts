import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtSupplier } from './lookAtSupplier';

const service = testing(API_CONFIG.BASE_URL);

test('an order that has waited names its supplier as it is called by now, and none that has been deleted', async () => {
  const { email, password } = userOf(await service.createBusiness({ branch: false }), 'admin');
  await useAuthStore.getState().login(email, password);
  const { tenant } = useAuthStore.getState();
  const tenantId = String(tenant?.id);
  const contact = { fName: 'Ama', lName: 'Osei', email: 'ama@alfa.example', phone: '1', address: 'Here' };
  const alfa = await supplierService.createSupplier({ ...contact, businessName: 'Alfa', tenantId });

  await supplierService.updateSupplier({ ...alfa, businessName: 'Alfa Ltd' });
  expect(await lookAtSupplier(alfa)).toMatchObject({ businessName: 'Alfa Ltd' });
  await supplierService.deleteSupplier(tenantId, null, alfa.id);
  await expect(lookAtSupplier(alfa)).rejects.toThrow('Alfa is no longer there.');
});
