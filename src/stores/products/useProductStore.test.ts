/*
 * Runs the product store against a test service with one business of 25 products, made once for
 * all tests. The store is emptied before each test, while the service's data and the login stay.
 * The tests cover when a list is requested, how rows move between the current and the deleted
 * list, and what each role may do.
 */
import { readProduct } from '@/domain/products/product';
import { EMPTY_PRODUCT, toProductInput } from '@/domain/products/productForm';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { useProductStore } from './useProductStore';

const service = testing(API_CONFIG.BASE_URL);
const store = () => useProductStore.getState();
/**
 * The list is sorted by name, so "Aaa" puts this product in the first row, where the tests look
 * for it.
 */
const tea = toProductInput({ ...EMPTY_PRODUCT, name: 'Aaa tea', costPrice: '1', sellingPrice: '2' });

let business: TestBusiness;
let tenantId: string;

beforeAll(async () => {
  business = await service.createBusiness({ products: 25, branch: false });
  tenantId = business.tenantId;
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
});

beforeEach(() => store().reset());

test('a list that is there is not asked for again, unless forced or after a failure', async () => {
  const ask = jest.spyOn(globalThis, 'fetch');
  const load = async (...rest: [filters?: object, force?: boolean]) => {
    // Clears earlier calls, so that each load returns only its own number of requests.
    ask.mockClear();
    await store().fetchProducts(tenantId, null, ...rest);
    return ask.mock.calls.length;
  };
  // The first load asks, the same query again doesn't, a forced one does, and so does another
  // page.
  expect([await load(), await load(), await load({}, true), await load({ page: 2 })]).toEqual([1, 0, 1, 1]);
  // With 20 to a page, 25 products leave 5 for page 2.
  expect(store()).toMatchObject({ total: 25, products: { length: 5 }, filters: { page: 2, limit: 20 } });

  await service.addFault({
    tenantId,
    path: '/products$',
    kind: 'refuse',
    status: 400,
    body: { message: 'No' },
  });
  await load({}, true);
  expect(store()).toMatchObject({ error: 'No', products: { length: 5 }, loading: false });
  // A failed load leaves no lastFetchParams, so the same query is sent again without force.
  expect(await load()).toBe(1);
  ask.mockRestore();
});

test('a product passes through its life', async () => {
  store().setAuthContext(tenantId, null, 'admin');
  await store().createProduct(tenantId, tea);
  const [{ id } = { id: '' }] = store().products;
  await store().updateProduct(tenantId, id, { ...tea, name: 'Aab tea' });
  expect(store().products[0]?.name).toBe('Aab tea');
  const product = await store().getProductById(tenantId, id);
  expect(store().selectedProduct).toBe(product);
  await expect(store().getProductById(tenantId, 'none')).rejects.toThrow('Product not found');
  // The selection is cleared before the request, so the product found earlier doesn't remain after
  // a failure.
  expect(store().selectedProduct).toBeNull();

  store().toggleRowSelection(id);
  await store().deleteProduct(tenantId, id);
  // The page had 20 rows and isn't filled up after the deletion, which leaves 19. The deleted list
  // is still empty because it hasn't been loaded.
  expect(store()).toMatchObject({ selectedRows: [], deletedProducts: [], products: { length: 19 } });
  await store().getDeletedProducts(tenantId);
  await store().restoreProduct(tenantId, id);
  // The restored row goes to the end, not to its place by name, and is taken from the deleted list
  // loaded just before.
  expect(store().products.at(-1)).toMatchObject({ id, isDeleted: false });
  await store().deleteProduct(tenantId, id);
  await store().getDeletedProducts(tenantId);
  await store().permanentlyDeleteProduct(tenantId, id);
  expect(store().deletedProducts).toEqual([]);
});

test.each([
  [null, [false, false, false, false, false]],
  ['storekeeper', [true, false, false, false, false]],
  ['manager', [true, true, false, true, false]],
  ['admin', [true, true, true, true, true]],
] as const)('%s may create, edit, edit what is deleted, restore, remove: %j', async (role, rights) => {
  store().setAuthContext(tenantId, null, role);
  const { canCreate, canEdit, canRestore, canHardDelete } = store();
  // A deleted product is asked about separately because the right to edit doesn't cover it: a
  // manager gets true without it and false with it.
  const deleted = readProduct({ isDeleted: true });
  expect([canCreate(), canEdit(), canEdit(deleted), canRestore(), canHardDelete()]).toEqual(rights);
  // The refusal comes before any request, so the product needn't exist.
  if (!rights[4]) {
    await expect(store().permanentlyDeleteProduct(tenantId, 'any')).rejects.toThrow(
      "You don't have permission to permanently delete products",
    );
  }
});
