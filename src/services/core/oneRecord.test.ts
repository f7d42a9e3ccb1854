import { readProduct } from '@/domain/products/product';
import { fillGaps, keepReceived } from '@/domain/received';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { outcomeOf } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { oneIn } from './oneRecord';

const tea = { id: 7, name: 'Tea' };
const wanted = { id: '7', as: ['product'], readRow: readProduct, fallback: 'Failed' };

test.each([
  ['bare', tea],
  ['in "data"', { success: true, data: tea }],
  ['under its own name', { product: tea }],
  ['under its own name in "data"', { data: { product: tea } }],
  ['in a wrapper that repeats the id', { id: 7, data: tea }],
])('a record is found %s', (_where, answer) => {
  expect(oneIn(answer, wanted)).toMatchObject({ id: '7', name: 'Tea' });
});

test.each([[null], [{}], [{ success: true, data: null }], [{ product: {}, message: 'None' }]])(
  '%j holds no record',
  (answer) => expect(oneIn(answer, wanted)).toBeNull(),
);

test.each([[{ ...tea, id: 8 }], [{ name: 'Tea' }], [{ item: tea }], ['<html>']])(
  '%j is a failure, not a record',
  (answer) => expect(() => oneIn(answer, wanted)).toThrow('Failed'),
);

test('a text that a colleague has cleared stays so if the parser calls it optional', () => {
  const former = { id: '7', name: 'Tea', note: 'Green' };
  const readRow = () => keepReceived({ id: 7 }, { id: '7', name: '', note: '' }, ['note']);
  const newest = oneIn({ id: 7 }, { ...wanted, readRow });
  expect(newest && fillGaps(newest, former)).toMatchObject({ name: 'Tea', note: '' });
});

test('a change whose record can’t be had is not sent, and says so', async () => {
  const service = testing(API_CONFIG.BASE_URL);
  const business = await service.createBusiness({ products: 1, branch: false });
  const { tenantId } = business;
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  const [product] = (await ProductService.getProducts(tenantId)).data;
  const answers = [
    [200, { id: 'another' }, 'Failed to fetch product. Nothing was changed.'],
    [200, {}, 'Product not found. Nothing was changed.'],
    [500, { message: 'Out of order' }, 'Out of order. Nothing was changed.'],
  ] as const;
  for (const [status, body, message] of answers) {
    await service.addFault({ tenantId, path: '/products/', kind: 'refuse', status, body });
    const changing = ProductService.updateProduct(tenantId, product?.id ?? '', {} as never);
    const failure = await changing.then(
      () => null,
      (reason) => reason,
    );
    expect([failure.message, outcomeOf(failure)]).toEqual([message, 'notSent']);
  }
  expect((await ProductService.getProducts(tenantId)).data).toEqual([product]);
});
