import type { ProductInput } from '@/domain/products/product';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { endSessionScope } from '@/utils/sessionScope';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { ProductService } from './product.service';

const service = testing(API_CONFIG.BASE_URL);

const crates: ProductInput = {
  name: 'Cola & Lime',
  categories: ['Drinks', 'Sodas, "sweet"'],
  costPrice: 1.25,
  sellingPrice: 2,
  wholesalePrice: 1.5,
  barcode: '12/3 4?',
  baseUnit: 'bottle',
  packagingUnit: 'crate',
  unitType: 'packaged',
  unitsPerPackaging: 24,
  lowStockThreshold: 10,
  allowFractionalQuantity: true,
  expirationDate: new Date('2027-03-31'),
};

let business: TestBusiness;
let tenantId: string;

beforeAll(async () => {
  business = await service.createBusiness({ products: 3 });
  tenantId = business.tenantId;
});

async function signIn(where: 'main' | 'branch') {
  const user = userOf(business, 'admin', where);
  await useAuthStore.getState().login(user.email, user.password);
  const facilities = where === 'main' ? business.facilities : business.branchFacilities;
  return { email: user.email, branchId: user.subLocationId, facilities };
}

test.each(['main', 'branch'] as const)(
  'a product of the %s location is created, found, changed, deleted and restored there',
  async (where) => {
    const { email, branchId, facilities } = await signIn(where);
    const facilityQuantities = facilities.slice(0, 2).map(({ id }, index) => ({
      facilityId: id,
      quantity: 30 + index,
      displayUnit: 'mixed' as const,
      unitCost: 1.25,
      unitPrice: 2,
    }));
    const stocked = { ...crates, facilityQuantities, productImage: new Blob(['x'], { type: 'image/png' }) };
    const { id = '' } = (await ProductService.createProduct(tenantId, stocked, branchId)) ?? {};
    const { name, barcode = '' } = crates;
    const found = await ProductService.getProducts(tenantId, branchId, { page: 1 }, { searchTerm: name });
    expect(found).toMatchObject({
      total: 1,
      data: [{ ...crates, id, expirationDate: '2027-03-31', totalQuantity: 61 }],
    });
    expect(found.data[0]?.productImage).toMatch(/^http/);
    expect(await ProductService.getProductByBarcode(tenantId, barcode, branchId)).toMatchObject({ id });

    // A sale during the edit: the request has to include the remaining stock.
    await service.recordSale({ email, lines: [{ productId: String(id), quantity: 5 }] });
    const send = jest.spyOn(globalThis, 'fetch');
    const { barcode: _cleared, ...dearer } = { ...stocked, sellingPrice: 2.5, productImage: undefined };
    await ProductService.updateProduct(tenantId, id, dearer, branchId);
    const form = send.mock.lastCall?.[1]?.body as FormData;
    send.mockRestore();
    const sent: { quantity: number }[] = JSON.parse(String(form.get('facilityQuantities')));
    expect(sent.reduce((sum, row) => sum + row.quantity, 0)).toBe(56);
    expect(await ProductService.getProductById(tenantId, id, branchId)).toMatchObject({
      barcode: '',
      sellingPrice: 2.5,
      totalQuantity: 56,
      productImage: found.data[0]?.productImage,
    });
    expect(await ProductService.getPriceHistory(tenantId, id, branchId)).toMatchObject([
      { oldSellingPrice: 2, newSellingPrice: 2.5 },
    ]);
    const stock = await ProductService.getProductFacilityDetails(tenantId, id, branchId);
    expect(stock?.map((row) => row.facilityName)).toEqual(facilities.slice(0, 2).map((one) => one.name));

    const deleted = async () => (await ProductService.getDeletedProducts(tenantId, branchId)).data;
    await ProductService.deleteProduct(tenantId, id, branchId);
    expect(await deleted()).toMatchObject([{ id, isDeleted: true }]);
    await ProductService.restoreProduct(tenantId, id, branchId);
    expect(await deleted()).toEqual([]);
    await ProductService.deleteProduct(tenantId, id, branchId);
    await ProductService.permanentlyDeleteProduct(tenantId, id, branchId);
    expect(await deleted()).toEqual([]);
  },
);

test('an edit whose session ends while it reads the product is not sent', async () => {
  await signIn('main');
  const [product] = (await ProductService.getProducts(tenantId)).data;
  const send = jest.spyOn(globalThis, 'fetch');
  ProductService.updateProduct(tenantId, product?.id ?? '', crates);
  endSessionScope();
  await new Promise((resolve) => setTimeout(resolve, 200));
  const methods = send.mock.calls.map(([, request]) => request?.method ?? 'GET');
  send.mockRestore();
  expect(methods).toEqual(['GET']);
});

test('the list is asked for with what is set, a price of 0 included', async () => {
  await signIn('main');
  const send = jest.spyOn(globalThis, 'fetch');
  const filters = { minPrice: 0, searchTerm: ' ', category: '', lowStockOnly: false };
  await ProductService.getProducts(tenantId, '', { page: 0, limit: 5, sortBy: 'name' }, filters);
  const address = String(send.mock.lastCall?.[0]);
  send.mockRestore();
  expect(address).toMatch(
    new RegExp(`/api/tenants/${tenantId}/products\\?limit=5&sortBy=name&minPrice=0&searchTerm=%20$`),
  );
});

test('a barcode without a product is an answer; a refusal is a failure with its reason', async () => {
  await signIn('main');
  const ask = () => ProductService.getProductByBarcode(tenantId, 'nobody/has it');
  expect(await ask()).toBeNull();
  await service.addFault({ tenantId, path: '/barcode/', kind: 'refuse', status: 500, body: {} });
  await expect(ask()).rejects.toThrow('Failed to get product by barcode (HTTP 500)');
});
