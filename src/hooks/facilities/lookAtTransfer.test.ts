import { EMPTY_TRANSFER_FORM } from '@/domain/facilities/transferForm';
import {
  newLine,
  quantityOf,
  toTransferOption,
  withProduct,
  withTotal,
} from '@/domain/facilities/transferLine';
import { readNewestProduct } from '@/hooks/products/useProducts';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtTransfer } from './lookAtTransfer';

const service = testing(API_CONFIG.BASE_URL);

test('nothing is moved in cartons that hold another number by now, and no deleted product', async () => {
  const business = await service.createBusiness({ products: 0 });
  const fromFacilityId = business.facilities[0]?.id ?? '';
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  const { id } = await service.addCartons({ email, name: 'Cola', stock: 96 });
  const newest = await readNewestProduct({ id, name: 'Cola' });
  if (!newest) throw new Error('The service has no cola');
  const cola = toTransferOption(newest);
  const asCounted = { ...cola, unitsPerPackaging: 24 };
  const inCartons = withProduct(newLine(), asCounted);
  const inPieces = withTotal({ ...inCartons, unitMode: 'pieces' }, 30);

  const look = (single: typeof inCartons, renew = jest.fn()) =>
    lookAtTransfer({ ...EMPTY_TRANSFER_FORM, fromFacilityId, single }, renew).then(
      () => undefined,
      (failure: Error) => ({ message: failure.message, line: renew.mock.lastCall?.[0](single) }),
    );
  const refusal = await look(inCartons);
  expect(refusal?.message).toBe('New pack sizes: Cola. Please enter the quantity again.');
  expect(quantityOf(refusal?.line)).toBeNull();
  expect(await look(inPieces)).toBeUndefined();

  const manager = await service.as({ email, password });
  await manager('DELETE', `/api/tenants/${business.tenantId}/products/${id}`);
  expect((await look(inPieces))?.message).toBe('No longer there: Cola');
});
