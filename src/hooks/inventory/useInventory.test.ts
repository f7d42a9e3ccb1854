import { act, renderHook, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { InventoryService } from '@/services/inventory/inventory.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { getCurrentMonthDateRange } from '@/utils/values/periods';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useInventory } from './useInventory';

const service = testing(API_CONFIG.BASE_URL);

beforeAll(async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 25 }), 'storekeeper');
  await useAuthStore.getState().login(email, password);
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
