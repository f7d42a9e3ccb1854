import { act, renderHook, waitFor } from '@testing-library/react-native';
import { EMPTY_PRODUCT, toProductInput } from '@/domain/products/productForm';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { useProducts } from './useProducts';

const service = testing(API_CONFIG.BASE_URL);
const names = (list: { rows: { name: string }[] }) => list.rows.map(({ name }) => name);
const input = (name: string) => toProductInput({ ...EMPTY_PRODUCT, name, costPrice: '1', sellingPrice: '2' });

let business: TestBusiness;

beforeAll(async () => {
  business = await service.createBusiness({ products: 12 });
});

const signIn = (role: Parameters<typeof userOf>[1]) => {
  const { email, password } = userOf(business, role);
  return act(() => useAuthStore.getState().login(email, password));
};

test('a product is created, changed, deleted, restored and removed, with both lists and totals following', async () => {
  await signIn('admin');
  const { result } = renderHook(() => useProducts());
  await waitFor(() => expect(result.current.products).toMatchObject({ total: 12, hasMore: true }));

  await act(() => result.current.createProduct(input('Aaa tea')));
  await waitFor(() => expect(names(result.current.products)[0]).toBe('Aaa tea'));
  const { id } = result.current.products.rows[0] ?? { id: '' };
  await act(() => result.current.updateProduct(id, input('Aab tea')));
  expect(names(result.current.products)[0]).toBe('Aab tea');

  await act(() => result.current.softDelete(id));
  expect(result.current.products.total).toBe(12);
  await waitFor(() => expect(names(result.current.deletedProducts)).toEqual(['Aab tea']));
  expect(result.current.products.total).toBe(12);

  await act(() => result.current.restore(id));
  expect(names(result.current.deletedProducts)).toEqual([]);
  await waitFor(() => expect(names(result.current.products)[0]).toBe('Aab tea'));
  await expect(result.current.hardDelete(id)).rejects.toThrow('This product has not been deleted');
  await act(() => result.current.softDelete(id));
  await act(() => result.current.hardDelete(id));
  expect(result.current.products.total).toBe(12);
});

test.each([
  ['manager', { hardDelete: 'Only administrators can permanently delete products' }],
  [
    'storekeeper',
    {
      softDelete: "You don't have permission to delete this product",
      restore: "You don't have permission to restore this product",
    },
  ],
] as const)(
  'a %s is told what only others may do, and nothing is asked of the service',
  async (role, refusals) => {
    await signIn(role);
    const { result } = renderHook(() => useProducts({ autoFetch: false }));
    const ask = jest.spyOn(globalThis, 'fetch');
    for (const [action, refusal] of Object.entries(refusals)) {
      await expect(result.current[action as 'softDelete']('any')).rejects.toThrow(refusal);
    }
    expect(ask).not.toHaveBeenCalled();
    ask.mockRestore();
  },
);

test('a change whose reload fails has still happened', async () => {
  await signIn('attendant');
  const { result } = renderHook(() => useProducts());
  await waitFor(() => expect(result.current.products.isLoading).toBe(false));
  const { tenantId } = business;
  await service.addFault({ tenantId, method: 'GET', path: '/products$', kind: 'refuse', status: 500 });
  await act(() => result.current.createProduct(input('Green tea')));
  await waitFor(() => expect(result.current.products.failure).not.toBeNull());
  expect(result.current.products.rows).toHaveLength(10);

  await act(async () => {
    await expect(result.current.createProduct(input('Green tea'))).rejects.toThrow(
      'Product name already exists',
    );
  });
});

test('a list that does not load by itself loads what is asked of it', async () => {
  await signIn('admin');
  const { result } = renderHook(() => useProducts({ autoFetch: false }));
  await act(() => result.current.refetch({ limit: 3 }));
  const [first, , third] = names(result.current.products);
  await act(() => result.current.refetch({ searchTerm: third }));
  expect(names(result.current.products)).toContain(third);
  expect(names(result.current.products)).not.toContain(first);
  expect(result.current.products).toMatchObject({ searchText: third, isCurrent: true });
});
