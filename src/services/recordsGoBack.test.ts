import { DamagePromoService } from './damages/damagePromo.service';
import { SalesService } from './sales/sales.service';
import { ServiceService } from './services/service.service';
import { PurchaseOrderService } from './supplies/purchaseOrder.service';

const at = { tenantId: 't', userId: 'u' };
const line = { rank: 1, product: { id: 7, quantity: '2', sellingPrice: null, shelf: 'top' } };
const common = {
  id: 9,
  rev: 3,
  totalAmount: '12.50',
  status: 'pending payment',
  comment: null,
  is_tax_enabled: 1,
};

afterEach(() => jest.restoreAllMocks());

test.each([
  [
    'sale',
    { ...common, salesList: [line], splitPayments: [{ type: 'cash deposit', amount: 5, by: 'Ada' }] },
    async () => (await SalesService.getSales('t')).data[0],
    (sale) => SalesService.updateSaleStatus({ ...at, saleId: '9', sale, status: 'paid' }),
    'sales',
  ],
  [
    'rendered service',
    { ...common, servicesList: [{ id: 1, price: '3', room: 2 }], tax_name: '' },
    async () => (await ServiceService.getRenderedServices('t')).data[0],
    (service) => ServiceService.updateServiceStatus({ ...at, serviceId: '9', service, status: 'paid' }),
    'service',
  ],
  [
    'supply',
    { ...common, orderList: [line], deliveryHistory: [{ deliveredAt: 1, van: 'B' }], amount: null },
    async () => (await PurchaseOrderService.getSupplies('t')).data[0],
    (supply) => PurchaseOrderService.updateSupplyStatus({ ...at, supplyId: 9, supply, status: 'returned' }),
    'supply',
  ],
  [
    'supply return',
    { ...common, returnList: [line] },
    async () => (await PurchaseOrderService.getReturns('t')).data[0],
    (returnItem) =>
      PurchaseOrderService.updateReturnStatus({ ...at, returnId: 9, returnItem, status: 'resupplied' }),
    'returnItem',
  ],
  [
    'damage',
    { ...common, damageList: [line] },
    async () => (await DamagePromoService.getDamages('t')).data[0],
    (damageItem) =>
      DamagePromoService.updateDamageStatus({
        ...{ ...at, damageItemId: 9, damageItem, status: 'resupplied', notificationReason: '' },
      }),
    'damageItem',
  ],
] as [string, object, () => Promise<never>, (record: never) => Promise<unknown>, string][])(
  'a %s goes back with a change of its status as it came, but for what was changed',
  async (_kind, received, readRow, changeStatus, name) => {
    const fetched = jest
      .spyOn(globalThis, 'fetch')
      .mockImplementation(async () => new Response(JSON.stringify({ data: [received] })));
    const sentBack = () => JSON.parse(String(fetched.mock.lastCall?.[1]?.body))[name];
    const record = await readRow();
    await changeStatus(record);
    expect(sentBack()).toEqual(received);
    await changeStatus({ ...(record as object), facilityId: 'store' } as never);
    expect(sentBack()).toEqual({ ...received, facilityId: 'store' });
  },
);
