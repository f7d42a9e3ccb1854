import { cancelTransfer, completeTransfer, createTransfers } from '../../features/facilities/transfers';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, facilitiesOf } from '../day';
import type { Chance } from '../random';

/** The shop is restocked from the store room: every third day, and more often today. */
export function facilitiesDay({ place, ago, chance, staff, at }: Day): void {
  const restock = (then?: 'complete' | 'cancel') =>
    at(chance.next(), (now) => {
      const transfer = askForGoods(place, chance, { by: staff('storekeeper'), at: now });
      const approval = { by: staff('manager'), at: now };
      if (transfer && then === 'complete') completeTransfer(place, transfer, approval);
      if (transfer && then === 'cancel') cancelTransfer(transfer, 'Still enough on the shelf', approval);
    });
  if (ago % 3 === 0) restock('complete');
  if (ago % 14 === 0) restock('cancel');
  if (ago > 0) return;
  restock('complete');
  restock();
  restock();
}

/** A transfer of half of what the store room has of a product, in whole packs. Nothing is soon asked for again. */
function askForGoods(place: Place, chance: Chance, act: Act) {
  const { shop, storeRoom } = facilitiesOf(place);
  const latest = [...place.transfers.values()].slice(-5).map(({ productId }) => productId);
  const stored = [...place.products.values()].flatMap(({ id: productId, unitsPerPackaging: holds = 1 }) => {
    if (latest.includes(productId)) return [];
    const packs = Math.floor(place.stock.quantity(productId, storeRoom) / holds);
    return packs > 0 ? [{ productId, quantity: Math.ceil(packs / 2) * holds }] : [];
  });
  if (stored.length === 0) return undefined;
  const goods = { ...chance.pick(stored), fromFacilityId: storeRoom, toFacilityId: shop };
  return createTransfers(place, [{ ...goods, notes: 'Restocking the shelves' }], act)[0];
}
