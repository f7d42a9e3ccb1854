import { readSale } from '@/domain/sales/sale';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { outcomeOf } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useSalesStore } from './useSalesStore';

const service = testing(API_CONFIG.BASE_URL);
const state = useSalesStore.getState;

async function signIn(where: 'main' | 'branch') {
  const business = await service.createBusiness({ products: 3 });
  const { id: userId, email, password, subLocationId } = userOf(business, 'manager', where);
  await useAuthStore.getState().login(email, password);
  return { tenantId: business.tenantId, subLocationId, userId, email };
}

test.each(['main', 'branch'] as const)('reads and changes the sales of its place (%s)', async (where) => {
  const { tenantId, subLocationId, userId, email } = await signIn(where);
  const place = { tenantId, subLocationId };
  const customer = await service.addCustomer({ email });
  const kept = await service.recordSale({ email, pending: true, customerId: customer.id });
  const dropped = await service.recordSale({ email, pending: true });

  await state().getSaleById(tenantId, kept.id, subLocationId);
  const sale = state().selectedSale ?? readSale({});
  expect(await state().updateSaleStatus({ ...place, saleId: kept.id, sale, status: 'paid', userId })).toEqual(
    {
      success: true,
      message: 'Sale status updated successfully',
    },
  );
  await state().cancelSale({ ...place, saleId: dropped.id, cancelledBy: userId, reason: 'Left' });
  await state().updateSaleComment(tenantId, kept.id, 'Collected', userId, subLocationId);
  const { id: returnId } = await service.recordReturn({ email, salesId: kept.id });

  await state().fetchSales(tenantId, subLocationId, { limit: 1, searchTerm: '  ' });
  await state().fetchSalesReturns(tenantId, subLocationId, { status: 'paid' });
  await state().fetchSales(tenantId, subLocationId, { page: 2 }, true);
  await state().getReturnById(tenantId, returnId, subLocationId);
  await state().fetchCustomerSales(tenantId, customer.id, subLocationId);
  await state().fetchSalesAnalysis(tenantId, subLocationId);
  expect(
    state()
      .sales.map(({ status }) => status)
      .sort(),
  ).toEqual(['cancelled', 'paid']);
  expect(state()).toMatchObject({
    pagination: { page: 2, total: 2 },
    salesReturns: [{ id: returnId }],
    returnsList: { page: 1, total: 1 },
    selectedReturn: { salesId: kept.id },
    customerSales: [{ id: kept.id, comment: 'Collected' }],
    salesAnalysis: expect.anything(),
  });
});

test('a failure is answered, not thrown, and a change keeps its outcome', async () => {
  const { tenantId, userId, email } = await signIn('main');
  const { id: saleId } = await service.recordSale({ email, pending: true });
  await service.addFault({ email, kind: 'lost after', path: '/cancel' });
  const result = await state().cancelSale({ tenantId, saleId, cancelledBy: userId, reason: 'Left' });
  expect([result.success, outcomeOf(result.failure)]).toEqual([false, 'unknown']);

  await service.addFault({ email, kind: 'lost before', path: '/sales' });
  expect(await state().fetchSales(tenantId)).toEqual({ success: false, message: 'network_error' });
});
