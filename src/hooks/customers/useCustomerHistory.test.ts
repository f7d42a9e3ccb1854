import { act, renderHook, waitFor } from '@testing-library/react-native';
import { readCustomer } from '@/domain/customers/customer';
import { readSale } from '@/domain/sales/sale';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { SalesService } from '@/services/sales/sales.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCustomerRecords } from './useCustomerHistory';

const service = testing(API_CONFIG.BASE_URL);

const SALES = '/sales/customer/';
const CREDITS = '/credits/adjustments';

/** The history of a customer with an old debt of 40. */
async function openHistory() {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'manager');
  const customer = readCustomer(await service.addCustomer({ email }));
  await service.addCredit({ email, customerId: customer.id, amount: 40 });
  await useAuthStore.getState().login(email, password);
  const { result } = renderHook(() => useCustomerRecords(customer));
  await waitFor(() => expect(result.current.list.total).toBe(1));
  return {
    list: () => result.current.list,
    loadBalance: () => result.current.loadBalance(),
    /** Replaces the service's next response. */
    answer: (path: string, body: object, status = 200) =>
      service.addFault({ email, path, kind: 'refuse', status, body }),
  };
}

test('a sale and a manual credit with one id are two rows, each with its own details', async () => {
  const { answer, list } = await openHistory();
  const data = [{ id: 12, createdAt: '2026-03-01', totalAmount: 250, newBalance: 40 }];
  for (const path of [SALES, CREDITS]) await answer(path, { success: true, data });
  await act(() => list().refresh());
  expect(new Set(list().rows.map(({ id }) => id)).size).toBe(2);
});

test('without the manual credit the sales are shown and printed, but not paid all at once', async () => {
  const { answer, list, loadBalance } = await openHistory();
  const refuse = () => answer(CREDITS, { message: 'Not for you' }, 403);
  const onlySales = { total: 0, lacks: 'Without manual credit, which could not be loaded' };
  await refuse();
  await act(() => list().refresh());
  expect(list()).toMatchObject({ ...onlySales, failure: null });
  await refuse();
  expect(await list().readAll()).toMatchObject(onlySales);
  await refuse();
  await expect(loadBalance()).rejects.toThrow('Not for you');
  await act(() => list().refresh());
  expect(list()).toMatchObject({ total: 1, lacks: undefined });
});

test('all that a customer owes is paid, also where the service sends it in pages', async () => {
  const { loadBalance } = await openHistory();
  const sales = [1, 2, 3].map((id) => readSale({ id, outstandingAmount: 500, status: 'credit' }));
  jest
    .spyOn(SalesService, 'getCustomerSales')
    .mockImplementation(async (_tenant, _customer, _branch, { page = 1 } = {}) => ({
      ...{ data: sales.slice(2 * page - 2, 2 * page), total: 3 },
      ...{ page, limit: 2, totalPages: 2 },
    }));
  expect((await loadBalance())?.totalOutstanding).toBe(1540);
});
