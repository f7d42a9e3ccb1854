import { changeProduct } from '../../features/products/catalogue';
import type { User } from '../../features/session/records';
import type { Place } from '../../world';
import type { Day } from '../day';

export function productsDay({ place, ago, staff, at }: Day): void {
  if (ago === 45) at(0.03, (now) => raisePrices(place, staff('admin'), now));
}

/** Raises the price of every ninth product a little. */
function raisePrices(place: Place, by: User, at: Date): void {
  for (const [index, product] of [...place.products.values()].entries()) {
    if (index % 9 > 0) continue;
    const sellingPrice = Math.ceil(product.sellingPrice * 21) / 20;
    changeProduct(place, product, { input: { ...product, sellingPrice }, rows: [], by, at });
  }
}
