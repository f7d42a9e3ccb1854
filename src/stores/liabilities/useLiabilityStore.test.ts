import { liabilityFormValues, liabilityInput } from '@/domain/liabilities/liabilityForm';
import { readSupply } from '@/domain/supplies/supply';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { noteChange } from '@/services/core/underWay';
import { PurchaseOrderService } from '@/services/supplies/purchaseOrder.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useLiabilityStore } from './useLiabilityStore';

const service = testing(API_CONFIG.BASE_URL);
const state = useLiabilityStore.getState;

test('an edit shows at once, also where the service answers without the liability', async () => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, tenantId } = userOf(business, 'accountant');
  await service.addLiabilities(email, [{ name: 'Van', initial_amount: 500 }]);
  await useAuthStore.getState().login(email, password);
  await state().fetchLiabilities();
  const [van] = state().liabilities;
  const edited = { ...liabilityFormValues(van), name: 'Truck', initial_amount: '600' };
  await service.addFault({ email, method: 'PUT', next: 1, kind: 'refuse', status: 200, body: {} });
  await state().updateLiability({ ...liabilityInput(edited, [], van), id: van?.id ?? '', tenantId });
  expect(state().liabilities).toEqual([
    { ...van, name: 'Truck', initial_amount: 600, remaining_amount: 600 },
  ]);
});

test.each([
  ['payment', 40, { remaining_amount: 60, status: 'partially_paid' }],
  ['payment', 100, { remaining_amount: 0, status: 'paid' }],
  ['adjustment', 5, { remaining_amount: 105, status: 'unpaid' }],
] as const)('a %s of %d shows before the list has come again', async (paymentType, amount, left) => {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, tenantId } = userOf(business, 'accountant');
  await service.addLiabilities(email, [{ name: 'Van', initial_amount: 100 }]);
  await useAuthStore.getState().login(email, password);
  await state().fetchLiabilities();
  const { id: liabilityId = '', liability_type = '' } = state().liabilities[0] ?? {};
  const by = { fName: 'Ama', lName: 'Owusu', created_by: 'Ama' };
  const change = { ...by, tenantId, liabilityId, liability_type, tax_type: null, paymentMethod: 'transfer' };
  await state().adjustLiability({ ...change, paymentType, amount });
  expect(state().liabilities).toMatchObject([left]);
  expect(state().liabilityList.isLoading).toBe(true);
  // The service agrees.
  await state().fetchLiabilities();
  expect(state().liabilities).toMatchObject([left]);
});

test('the screens that show the supplier debt share one reading, until something about it has changed', async () => {
  const business = await service.createBusiness({ daysOfTrade: 10 });
  const { email, password } = userOf(business, 'accountant');
  await useAuthStore.getState().login(email, password);
  const ask = jest.spyOn(PurchaseOrderService, 'getSupplies');
  const visit = (isWanted = () => true) => state().fetchSupplierDebtSummary({ isWanted, isVisit: true });

  // The first screen is already closed.
  await Promise.all([visit(() => false), visit()]);
  await visit();
  expect(state().supplierDebtSummary?.totalOwed).toBeGreaterThan(0);
  noteChange('sales');
  await visit();
  expect(ask).toHaveBeenCalledTimes(1);
  noteChange('supply');
  await visit();
  expect(ask).toHaveBeenCalledTimes(2);
  await state().fetchSupplierDebtSummary();
  expect(ask).toHaveBeenCalledTimes(3);
});

test('a supplier debt of many pages shows as it comes, is read no further once nobody waits, and then begins anew', async () => {
  const answer = { page: 1, limit: 1, totalPages: 9, total: 9 };
  const ask = jest
    .spyOn(PurchaseOrderService, 'getSupplies')
    .mockImplementation(async (_tenant, _branch, { page } = {}) => ({
      ...answer,
      data: [readSupply({ id: page, paymentType: 'credit', amount: 5 })],
    }));
  ask.mockClear();
  noteChange();
  useLiabilityStore.setState({ supplierDebtSummary: null });
  await state().fetchSupplierDebtSummary({ isWanted: () => ask.mock.calls.length < 2 });
  expect(ask).toHaveBeenCalledTimes(4);
  expect(state()).toMatchObject({
    supplierDebtError: null,
    supplierDebtSummary: { totalOwed: 20, total: 9 },
  });

  // One of the four may have been paid in the meantime.
  ask.mockReturnValue(new Promise(() => undefined));
  state().fetchSupplierDebtSummary();
  expect(state().supplierDebtSummary).toBeNull();
});
