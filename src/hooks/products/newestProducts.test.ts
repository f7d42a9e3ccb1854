import type { Product } from '@/domain/products/product';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { newestProducts } from './newestProducts';

const service = testing(API_CONFIG.BASE_URL);

test('an answer clears what a product may lack, unless it is a short form, and leaves everything else as it was', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { tenantId } = business;
  const { email, password } = userOf(business, 'attendant');
  await useAuthStore.getState().login(email, password);
  const packs = { packagingUnit: 'carton', unitsPerPackaging: 12, allowFractionalQuantity: true };
  const details = { wholesalePrice: 4, barcode: '4711', batchNumber: 'B1', expirationDate: '2027-05-01' };
  const { id } = await service.addProduct({ email, name: 'Cola', stock: [24], ...packs, ...details });
  const [cola] = (await ProductService.getProducts(tenantId)).data;
  if (!cola) throw new Error('There is no cola');

  async function readAs(body: object) {
    await service.addFault({ tenantId, path: '/products/', kind: 'refuse', status: 200, body });
    return (await newestProducts([cola as Product])).get(id);
  }
  const short = { id, sellingPrice: 6 };
  expect(await readAs(short)).toMatchObject({ ...cola, sellingPrice: 6 });
  expect(await readAs({ ...short, unitType: 'simple' })).toMatchObject({
    ...cola,
    ...{ sellingPrice: 6, wholesalePrice: 0, barcode: '', batchNumber: '', expirationDate: '' },
    ...{ unitType: 'simple', packagingUnit: '', unitsPerPackaging: 0, allowFractionalQuantity: false },
    lowStockThreshold: undefined,
  });
});
