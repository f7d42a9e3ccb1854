import type { User } from '../../features/session/records';
import type { Supply } from '../../features/supplies/records';
import { orderSupply, receiveSupply } from '../../features/supplies/routes';
import { sum } from '../../ledgers';
import type { Place } from '../../world';
import { SUPPLIERS } from '../catalogue';
import { type Day, facilitiesOf } from '../day';

export function suppliesDay({ place, ago, staff, at }: Day): void {
  const owner = staff('admin');
  const ordered = [...place.supplies.values()].filter((supply) => supply.status === 'not delivered');
  for (const supply of ordered)
    at(0, (now) => receiveSupply(place, owner, supply, facilitiesOf(place).shop, now));
  if (ago % 5 === 0) at(0.01, (now) => reorder(place, owner, now));
}

/** Orders what has sunk to half of the usual stock, from whoever supplies it. */
function reorder(place: Place, buyer: User, at: Date): Supply[] {
  const suppliers = [...place.suppliers.values()];
  return SUPPLIERS.flatMap(({ businessName, categories }) => {
    const supplier = suppliers.find((one) => one.businessName === businessName);
    const lines = [...place.products.values()].flatMap((product) => {
      const usual = sum(place.stock.of(product.id), (entry) =>
        entry.at === product.createdAt ? entry.quantity : 0,
      );
      const missing = usual - place.stock.quantity(product.id);
      const holds = product.unitsPerPackaging ?? 1;
      const due = categories.includes(product.categories[0] ?? '') && missing * 2 >= usual;
      return due ? [{ productId: product.id, quantity: Math.ceil(missing / holds) * holds }] : [];
    });
    return supplier && lines.length > 0
      ? [orderSupply(place, buyer, { supplierId: supplier.id, lines, at })]
      : [];
  });
}
