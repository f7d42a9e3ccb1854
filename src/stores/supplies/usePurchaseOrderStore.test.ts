import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { FacilityService } from '@/services/facilities/facility.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { endSessionScope } from '@/utils/sessionScope';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useFacilityNameStore } from './useFacilityNameStore';
import { usePurchaseOrderStore } from './usePurchaseOrderStore';

const service = testing(API_CONFIG.BASE_URL);
const orders = () => usePurchaseOrderStore.getState();
const names = () => useFacilityNameStore.getState();

async function openShop() {
  const shop = await service.createBusiness({ products: 0 });
  const { email, password } = userOf(shop, 'manager');
  await useAuthStore.getState().login(email, password);
  await service.addCartons({ email, name: 'Tea', stock: 30 });
  return { ...shop, email };
}

afterEach(() => jest.restoreAllMocks());

test('the supplies start at their first page or grow by one; the returns stay on theirs', async () => {
  const { tenantId, email } = await openShop();
  await Promise.all(
    [1, 2, 3].flatMap(() => [service.orderSupply({ email }), service.returnGoods({ email })]),
  );

  await orders().fetchSupplies(tenantId, null, { limit: 2 });
  await orders().fetchSupplies(tenantId, null, { page: 2 }, true);
  expect(orders().supplies).toHaveLength(3);
  await orders().fetchSupplies(tenantId, null, { searchTerm: 'clear' });
  expect(orders().supplyPagination).toEqual({ page: 1, limit: 2, total: 3, totalPages: 2 });

  orders().setReturnFilters({ limit: 2, page: 2 });
  await orders().fetchReturns(tenantId, null, { searchTerm: 'clear' });
  expect(orders().returns).toHaveLength(1);
  expect(orders().returnFilters).toMatchObject({ page: 2, searchTerm: 'clear' });
});

test('facility names are trusted for five minutes, and go with the session', async () => {
  const { tenantId, facilities } = await openShop();
  const id = facilities[0]?.id ?? '';
  const load = jest.spyOn(FacilityService, 'getFacilities');
  await names().fetchFacilities(tenantId);
  await names().fetchFacilities(tenantId);
  expect([load.mock.calls.length, names().getFacilityName(id)]).toEqual([1, 'Front Shop']);

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 300_000);
  await names().fetchFacilities(tenantId);
  expect(load).toHaveBeenCalledTimes(2);

  endSessionScope();
  expect(names().getFacilityName(id)).toBe(`${id.slice(0, 8)}...`);
});
