import type { Product } from '../features/products/records';
import { found } from '../http/refusal';
import type { Place } from '../world';
import { SUPPLIERS } from './catalogue';
import { type Day, facilitiesOf } from './day';

/** The id of the supplier of a catalogue product. */
export function supplierIdOf(place: Place, { categories: [category = ''] }: Product): string {
  const name = SUPPLIERS.find(({ categories }) => categories.includes(category))?.businessName;
  const suppliers = [...place.suppliers.values()];
  return found(
    suppliers.find((supplier) => supplier.businessName === name),
    'Supplier',
  ).id;
}

/** Schedules work with a few units of any product that the store room can spare, if there is one. */
export function withSpareGoods(
  { place, chance, at }: Day,
  work: (goods: ReturnType<typeof goodsOf>, now: Date) => void,
): void {
  at(chance.next(), (now) => {
    const { storeRoom } = facilitiesOf(place);
    const quantity = chance.whole(2, 8);
    const spare = [...place.products.values()].filter(
      ({ id }) => place.stock.quantity(id, storeRoom) >= quantity,
    );
    if (spare.length > 0) work(goodsOf(place, chance.pick(spare), quantity, storeRoom), now);
  });
}

function goodsOf(place: Place, product: Product, quantity: number, facilityId: string) {
  return {
    facilityId,
    supplierId: supplierIdOf(place, product),
    lines: [{ productId: product.id, quantity }],
  };
}
