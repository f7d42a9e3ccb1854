import { readProduct } from '@/domain/products/product';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { findByBarcode, searchProducts } from './searchProducts';

const service = testing(API_CONFIG.BASE_URL);

test('a short barcode finds its own product first, however many others it is a part of', async () => {
  const { email, password } = userOf(await service.createBusiness({ products: 0 }), 'attendant');
  // With a letter that no generated SKU has.
  for (const [name, barcode] of [
    ['Apples', 'T120'],
    ['Beans', 'T121'],
    ['Yams', ''],
    ['Zest', 'T12'],
  ] as const)
    await service.addProduct({ email, name, barcode, stock: [1] });
  await useAuthStore.getState().login(email, password);
  const found = async (text: string, limit = 2, page = 1) =>
    (await searchProducts(text, { page, limit })).data.map(({ name }) => name);
  expect(await found('T12')).toEqual(['Zest', 'Apples', 'Beans']);
  expect(await found('T12', 20)).toEqual(['Zest', 'Apples', 'Beans']);
  expect(await found('', 20)).toEqual(['Apples', 'Beans', 'Yams', 'Zest']);
  expect(await found('T1')).toEqual(['Apples', 'Beans']);
  expect(await found('T1', 2, 2)).toEqual(['Zest']);
});

test('a deleted product is found neither by its barcode nor by a search, even if the service sends it', async () => {
  const gone = readProduct({ id: 'gone', name: 'Zest', barcode: '112', isDeleted: true });
  jest.spyOn(ProductService, 'getProductByBarcode').mockResolvedValueOnce(gone);
  expect(await findByBarcode('112')).toBeNull();
  const page = { data: [gone], total: 1, page: 1, limit: 20, totalPages: 1 };
  jest.spyOn(ProductService, 'getProducts').mockResolvedValueOnce(page);
  expect((await searchProducts('112', { page: 1, limit: 20 })).data).toEqual([]);
});
