import { act, renderHook, waitFor } from '@testing-library/react-native';
import { readInventoryReportItem } from '@/domain/inventory/inventoryReport';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { InventoryService } from '@/services/inventory/inventory.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { getCurrentMonthDateRange } from '@/utils/values/periods';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useInventory, usePeriodFigures, useProductHistory } from './useInventory';

const service = testing(API_CONFIG.BASE_URL);

let email = '';

beforeAll(async () => {
  const user = userOf(await service.createBusiness({ products: 25 }), 'storekeeper');
  email = user.email;
  await useAuthStore.getState().login(email, user.password);
});

test('the opening and each change load once, and a chosen period outlasts the screen', async () => {
  const asked = jest.spyOn(InventoryService, 'getInventory');
  const { result, unmount } = renderHook(() => useInventory());
  await waitFor(() => expect(result.current.inventory).toHaveLength(20));
  expect(result.current.filters).toMatchObject(getCurrentMonthDateRange());
  await act(() => result.current.loadMore());
  await act(() => result.current.loadMore());
  expect(result.current).toMatchObject({ hasMore: false, pagination: { page: 2, total: 25 } });

  await act(() => result.current.setFilters({ productName: '', lowStock: false }));
  expect(result.current.inventory).toHaveLength(20);
  expect(asked.mock.calls.map(([, , paging]) => paging?.page)).toEqual([1, 2, 1]);

  const period = { startDate: '2020-01-01', endDate: '2020-01-31' };
  await act(() => result.current.setFilters(period));
  unmount();
  const again = renderHook(() => useInventory()).result;
  await waitFor(() => expect(again.current.loading).toBe(false));
  expect(again.current.filters).toMatchObject(period);

  await act(() => again.current.loadHistoryForProduct(again.current.inventory[0]?.productId ?? ''));
  expect(again.current.inventoryHistory.at(-1)).toMatchObject({ openingQty: 0 });
});

test("a refresh also reads the period's figures, if they were lost", async () => {
  const { id: productId } = await service.addProduct({ email, name: 'Soda', stock: [30, 24] });
  const row = readInventoryReportItem({ productId, productName: 'Soda' });
  const { result } = renderHook(() => {
    const history = useProductHistory(row);
    return { history, period: usePeriodFigures(row, history) };
  });
  await waitFor(() => expect(result.current.period.figures?.totalIncoming).toBe(54));

  const { getProductHistory } = InventoryService;
  const ask = jest.spyOn(InventoryService, 'getProductHistory');
  ask.mockImplementation((...asked) =>
    asked[4]?.limit === 1 ? getProductHistory(...asked) : Promise.reject(new Error('Lost')),
  );
  await act(() => result.current.history.open({ limit: 1 }));
  await waitFor(() => expect(result.current.period).toMatchObject({ figures: undefined, isLoading: false }));
  ask.mockRestore();
  act(() => result.current.period.refresh());
  await waitFor(() => expect(result.current.period.figures?.totalIncoming).toBe(54));
});
