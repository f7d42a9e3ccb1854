import { act, renderHook, waitFor } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { useFacilities } from './useFacilities';

const service = testing(API_CONFIG.BASE_URL);
const names = (list: { name: string }[]) => list.map(({ name }) => name);

let business: TestBusiness;

beforeAll(async () => {
  business = await service.createBusiness({ products: 3 });
});

const signIn = (where: 'main' | 'branch') => {
  const { email, password } = userOf(business, 'admin', where);
  return act(() => useAuthStore.getState().login(email, password));
};

test('a place sees and keeps its own facilities', async () => {
  await signIn('main');
  const { result } = renderHook(() => useFacilities());
  await waitFor(() => expect(names(result.current.facilities)).toEqual(names(business.facilities)));

  await signIn('branch');
  await waitFor(() => expect(names(result.current.facilities)).toEqual(names(business.branchFacilities)));

  const kiosk = { name: 'Kiosk', type: 'sales_point', address: '', isActive: true };
  const { id } = await act(() => result.current.createFacility(kiosk));
  await act(() => result.current.updateFacility(id, { ...kiosk, isActive: false }));
  await act(() => result.current.refreshFacilities());
  expect(result.current.facilities).toContainEqual({ ...kiosk, id, isActive: false });

  await act(() => result.current.deleteFacility(id));
  expect(names(result.current.facilities)).toEqual(names(business.branchFacilities));
  await act(async () => {
    await expect(result.current.deleteFacility(id)).rejects.toThrow('Facility not found');
  });
  expect(result.current.error).toBe('Facility not found');
});

test('filters reach the service, and a failed load keeps the list', async () => {
  await signIn('main');
  const { result } = renderHook(() => useFacilities({ autoFetch: false }));
  expect(result.current.facilities).toEqual([]);
  const { tenantId } = business;
  const [first] = names(business.facilities);
  await act(() => result.current.fetchMainFacilities(tenantId, { type: 'all', searchTerm: first }));
  expect(names(result.current.facilities)).toEqual([first]);
  await act(() => result.current.fetchMainFacilities(tenantId, { isActive: false }));
  expect(result.current.facilities).toEqual([]);

  await act(() => result.current.refreshFacilities());
  await service.addFault({ tenantId, path: '/facilities', kind: 'lost before' });
  await act(() => result.current.refreshFacilities());
  expect(result.current).toMatchObject({ loading: false, networkError: 'server' });
  expect(names(result.current.facilities)).toEqual(names(business.facilities));
});

test('transfers and inventory are paged apart, and each change of a question loads it', async () => {
  const { email } = userOf(business, 'admin', 'branch');
  const [older] = await Promise.all([
    service.createTransfer({ email, at: new Date(Date.now() - 60_000).toISOString() }),
    service.createTransfer({ email }),
  ]);
  await service.addProduct({ email, name: 'Zest', stock: [2, 3], costPrice: 1.5 });
  await signIn('branch');
  const { result } = renderHook(() => useFacilities());
  await act(async () => {
    result.current.setCurrentTransferLimit(1);
    result.current.setCurrentTransferPage(2);
    result.current.setInventoryFilters({ searchTerm: 'Zest' });
  });
  await waitFor(() => expect(result.current.loading).toBe(false));
  expect(result.current).toMatchObject({
    transfers: [{ id: older.id }],
    pagination: { page: 2, limit: 1, total: 2, totalPages: 2 },
    inventory: [{ productName: 'Zest', currentStock: 5, unitCostPrice: 1.5, stockStatus: 'Low Stock' }],
    inventoryPagination: { page: 1, limit: 20, total: 1 },
  });
  expect(await act(() => result.current.fetchTransferById('none'))).toMatchObject({
    message: 'Transfer not found',
  });
});
