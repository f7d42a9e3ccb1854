import { readSupply, readSupplyReturn } from '@/domain/supplies/supply';
import { orderAmounts } from '@/domain/supplies/supplyRules';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { PurchaseOrderService as client } from './purchaseOrder.service';

const service = testing(API_CONFIG.BASE_URL);

/** A signed-in manager, and an unpaid and undelivered order for 10 cartons of tea. */
async function openShop(where: 'main' | 'branch' = 'main') {
  const shop = await service.createBusiness({ products: 0 });
  const { id: userId, email, password, tenantId, subLocationId } = userOf(shop, 'manager', where);
  await useAuthStore.getState().login(email, password);
  const tea = await service.addCartons({ email, name: 'Tea', stock: 30 });
  const order = readSupply(
    await service.orderSupply({ email, lines: [{ productId: tea.id, quantity: 120 }] }),
  );
  const [front = '', store = ''] = (subLocationId ? shop.branchFacilities : shop.facilities).map(
    ({ id }) => id,
  );
  const delivery = (quantity: number, facilityId: string) => {
    const units = { displayQuantity: quantity, displayUnit: 'unit', baseUnit: 'piece' };
    const item = { productId: tea.id, productName: 'Tea', costPrice: 2, sellingPrice: 3, ...units };
    return { deliveredItems: [{ ...item, facilityId, quantity }], userId, deliveredBy: 'Marcus' };
  };
  return { email, userId, tenantId, subLocationId, order, front, store, delivery };
}

afterEach(() => jest.restoreAllMocks());

describe.each(['main', 'branch'] as const)('at the %s location', (where) => {
  test('an order is delivered in two parts and paid', async () => {
    const { email, tenantId, subLocationId, order, front, store, delivery } = await openShop(where);
    await client.recordPartialDelivery(tenantId, order.id, delivery(48, store), subLocationId);
    expect(await client.getSupplyById(tenantId, order.id, subLocationId)).toMatchObject({
      status: 'partial',
    });
    await client.recordPartialDelivery(tenantId, order.id, delivery(72, front), subLocationId);
    const payment = { paymentType: 'cash withdrawal', accountNumber: 'cash' } as const;
    await client.updatePaymentType({ tenantId, subLocationId, supplyId: order.id, ...payment });

    const page = await client.getSupplies(tenantId, subLocationId, { facilityId: front });
    expect(page).toMatchObject({ total: 1, data: [{ status: 'delivered', amount: 240, ...payment }] });
    expect(await service.books(email)).toMatchObject({
      stock: { Tea: { 'Front Shop': 102, 'Store Room': 48 } },
      money: { Cash: 10 },
    });
  });

  test('a paid order is cancelled into a credit note, which pays for the next one', async () => {
    const { email, userId, tenantId, subLocationId, order } = await openShop(where);
    const { id: _, ...supply } = { ...order, paymentType: 'cash withdrawal' };
    const { id } = await client.createSupply({ tenantId, subLocationId, supply });
    const { data } = await client.checkCancelEligibility(tenantId, id, subLocationId);
    expect(data).toMatchObject({ cancellable: true, paidAmount: 240, isCreditPayment: false });
    const body = { userId, cancelReason: 'Too late', createCreditNote: true } as const;
    const { creditNoteId = '' } = await client.cancelSupply(tenantId, id, body, subLocationId);

    const creditNotes = [{ creditNoteId, appliedAmount: 235 }];
    const amounts = orderAmounts(supply.orderList, creditNotes);
    await client.createSupply({ tenantId, subLocationId, supply: { ...supply, ...amounts }, creditNotes });
    expect((await service.books(email)).money.Cash).toBe(5);
  });

  test('goods go back and are replaced, at the place that the record names', async () => {
    const { email, userId, tenantId, subLocationId, order, front, store } = await openShop(where);
    await client.updateSupplyStatus({
      tenantId: 'other',
      supplyId: order.id,
      supply: order,
      status: 'returned',
      userId,
    });
    const returnList = order.orderList.map(({ product }) => ({ product: { ...product, quantity: 24 } }));
    const { supplierId } = order;
    const sent = {
      supplierId,
      facilityId: front,
      returnList,
      paymentType: 'credit',
      ...orderAmounts(returnList),
    };
    const created = await client.createReturn({
      tenantId,
      subLocationId,
      returnItem: readSupplyReturn(sent),
    });
    expect(created.creditNoteCreated).toBe(true);

    const kept = await client.getReturnById(tenantId, created.id, subLocationId);
    const returnItem = readSupplyReturn({ ...kept, facilityId: store });
    const request = { tenantId: 'other', returnId: created.id, returnItem, userId };
    expect(await client.updateReturnStatus({ ...request, status: 'resupplied' })).toMatchObject({
      resupplyCreated: true,
    });
    expect((await client.getReturns(tenantId, subLocationId)).data).toMatchObject([{ status: 'resupplied' }]);
    expect((await service.books(email)).stock.Tea).toEqual({ 'Front Shop': 6, 'Store Room': 24 });
  });
});

test('an accepted delivery whose answer is unreadable is a success', async () => {
  const { tenantId, order, front, delivery } = await openShop();
  await service.addFault({ tenantId, method: 'POST', path: '/partial-delivery', kind: 'garbled answer' });
  expect(await client.recordPartialDelivery(tenantId, order.id, delivery(1, front))).toMatchObject({
    success: true,
  });
});

test('a status that the request does not take is not sent', async () => {
  const fetched = jest.spyOn(globalThis, 'fetch');
  const request = { tenantId: 't', userId: 'u', status: 'cancelled' } as const;
  await expect(
    client.updateSupplyStatus({ ...request, supplyId: 's', supply: readSupply({}) }),
  ).rejects.toThrow(
    'Invalid status. Must be one of: not delivered, delivered, returned, resupplied, partial',
  );
  await expect(
    client.updateReturnStatus({ ...request, returnId: 'r', returnItem: readSupplyReturn({}) }),
  ).rejects.toThrow("Status must be either 'returned' or 'resupplied'");
  expect(fetched).not.toHaveBeenCalled();
});

test('each list sends its own filters, and completes what the answer leaves out', async () => {
  const answers = (body: unknown) =>
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(JSON.stringify(body)));
  const fetched = answers({ data: [], total: 45 });
  const filters = { minAmount: 0, paymentType: 'credit', searchTerm: '', page: 2 };
  expect(await client.getSupplies('t', null, filters)).toMatchObject({ page: 2, limit: 20, totalPages: 3 });
  expect(await client.getReturns('t', null, filters)).toMatchObject({ page: 2, limit: 10, totalPages: 5 });
  expect(fetched.mock.calls.map(([address]) => String(address).split('?')[1])).toEqual([
    'page=2&limit=20&sortBy=timeStamp&sortOrder=desc&paymentType=credit',
    'page=2&limit=10&sortBy=timeStamp&sortOrder=desc&minAmount=0',
  ]);

  answers([{ id: 'bare' }]);
  expect(await client.getReturns('t')).toMatchObject({ data: [{ id: 'bare' }], total: 1, totalPages: 1 });
  answers({ id: 'bare' });
  expect(await client.getSupplyById('t', 'bare')).toMatchObject({ id: 'bare' });
  answers({ success: true, data: null });
  expect(await client.getSupplyById('t', 'gone')).toBeNull();
});
