import { type testing, userOf } from '../local-service/testing/testing';
import type { LongList } from './lists';

export type Service = ReturnType<typeof testing>;

const RECORDS = 5000;

export async function longCatalogue(service: Service): Promise<LongList> {
  const business = await service.createBusiness({ products: RECORDS, daysOfTrade: 1 });
  return {
    noun: 'products',
    user: userOf(business, 'admin'),
    tile: 'Products',
    sought: 'green soap',
  };
}

/** All from today, since the list opens with this month. */
export async function manySales(service: Service): Promise<LongList> {
  const user = userOf(await service.createBusiness({ daysOfTrade: 10 }), 'admin');
  const { email } = user;
  const { id: productId } = await service.addProduct({ email, name: 'Loose Tea', stock: [3 * RECORDS] });
  for (let sale = 0; sale < RECORDS; sale += 1) {
    await service.recordSale({ email, lines: [{ productId, quantity: 1 + (sale % 3) }] });
  }
  return {
    noun: 'sales',
    user,
    tile: 'Sales',
    sought: 'loose tea',
  };
}
