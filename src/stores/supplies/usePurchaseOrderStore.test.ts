import { deliveredItemsOf, deliveryLines } from '@/domain/supplies/delivery';
import type { Supply, SupplyReturn } from '@/domain/supplies/supply';
import { pendingUnits } from '@/domain/supplies/supplyFigures';
import { isUnpaid } from '@/domain/supplies/supplyRules';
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

interface Held {
  place: { tenantId: string; userId: string };
  facilityId: string;
  supply: Supply;
  returnItem: SupplyReturn;
}

const deliver =
  (share: number) =>
  ({ place, facilityId, supply }: Held) => {
    const lines = deliveryLines(supply).map((line) => {
      const quantity = line.totalOutstandingUnits * share;
      return { ...line, allocations: [{ facilityId, facilityName: '', quantity }] };
    });
    const body = { deliveredItems: deliveredItemsOf(lines), userId: place.userId, deliveredBy: 'Ama' };
    return orders().recordPartialDelivery(place.tenantId, supply.id, body);
  };

const DEEDS: Record<string, (held: Held) => Promise<unknown>> = {
  'full delivery': deliver(1),
  'partial delivery': deliver(0.5),
  payment: ({ place, supply: { id } }) =>
    orders().updatePaymentType({ ...place, supplyId: id, paymentType: 'cash withdrawal' }),
  return: ({ place, supply }) =>
    orders().updateSupplyStatus({ ...place, supplyId: supply.id, supply, status: 'returned' }),
  cancellation: ({ place: { tenantId, userId }, supply }) =>
    orders().cancelSupply(tenantId, supply.id, { userId, cancelReason: 'Late' }),
  're-supply': ({ place, facilityId, returnItem }) =>
    orders().updateReturnStatus({
      ...{ ...place, returnId: returnItem.id, status: 'resupplied' },
      returnItem: { ...returnItem, facilityId },
    }),
};

test.each(Object.entries(DEEDS))('a %s shows before the list has come again', async (_, change) => {
  const { tenantId, email, facilities } = await openShop();
  await Promise.all([service.orderSupply({ email }), service.returnGoods({ email })]);
  async function load() {
    await Promise.all([orders().fetchSupplies(tenantId), orders().fetchReturns(tenantId)]);
  }
  function shown() {
    // A re-supply also adds a supply.
    const [supply, returnItem] = [orders().supplies.at(-1), orders().returns.at(-1)];
    if (!supply || !returnItem) throw new Error('The orders are missing');
    const { status, deliveryHistory } = supply;
    const figures = [status, isUnpaid(supply), pendingUnits(supply), deliveryHistory?.length];
    return { supply, returnItem, figures: [...figures, returnItem.status] };
  }
  await load();
  const before = shown();
  await change({ ...before, place: { tenantId, userId: 'any' }, facilityId: facilities[0]?.id ?? '' });
  const { figures } = shown();
  expect(figures).not.toEqual(before.figures);
  // The service agrees.
  await load();
  expect(figures).toEqual(shown().figures);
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
