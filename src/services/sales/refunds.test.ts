import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ownPlace } from '@/stores/session/signedInPlace';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { readRefunded } from './refunds';
import { SalesService } from './sales.service';

const service = testing(API_CONFIG.BASE_URL);

test('all returns of a sale count as refunded, and those of no other', async () => {
  const business = await service.createBusiness({ products: 0 });
  const { email, password } = userOf(business, 'manager', 'branch');
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', stock: [40] });
  const lines = [{ productId, quantity: 10 }];
  const [sale, other] = [
    await service.recordSale({ email, lines }),
    await service.recordSale({ email, lines }),
  ];
  for (const [salesId, quantity] of [
    [sale.id, 2],
    [other.id, 5],
    [sale.id, 3],
  ] as const) {
    await service.recordReturn({ email, salesId, quantity });
  }

  const place = ownPlace();
  const sold = await SalesService.getSaleById(place.tenantId, sale.id, place.subLocationId);
  expect(sold && (await readRefunded(sold, place))).toBe(10);
});
