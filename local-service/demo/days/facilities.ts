import { cancelTransfer, completeTransfer, createTransfers } from '../../features/facilities/transfers';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Day, facilitiesOf } from '../day';

/** The shop is restocked from the store room: every day, and more often today. */
export function facilitiesDay({ place, ago, chance, staff, at }: Day): void {
  const restock = (then?: 'complete' | 'cancel') =>
    at(chance.next(), (now) => {
      const transfer = askForGoods(place, { by: staff('storekeeper'), at: now });
      const approval = { by: staff('manager'), at: now };
      if (transfer && then === 'complete') completeTransfer(place, transfer, approval);
      if (transfer && then === 'cancel') cancelTransfer(transfer, 'Still enough on the shelf', approval);
    });
  restock('complete');
  if (ago % 14 === 0) restock('cancel');
  if (ago > 0) return;
  restock('complete');
  restock();
  restock();
}

/**
 * A transfer of what the shop has least of: half of what the store room has, in whole packs. Nothing is soon
 * asked for again.
 */
function askForGoods(place: Place, act: Act) {
  const { shop, storeRoom } = facilitiesOf(place);
  const latest = [...place.transfers.values()].slice(-5).map(({ productId }) => productId);
  const stored = [...place.products.values()].flatMap(
    ({ id, lowStockThreshold, unitsPerPackaging: holds = 1 }) => {
      const packs = Math.floor(place.stock.quantity(id, storeRoom) / holds);
      if (packs === 0 || latest.includes(id)) return [];
      const left = place.stock.quantity(id, shop) / lowStockThreshold;
      return [{ productId: id, quantity: Math.ceil(packs / 2) * holds, left }];
    },
  );
  const [scarcest] = stored.sort((a, b) => a.left - b.left);
  if (!scarcest) return undefined;
  const { productId, quantity } = scarcest;
  const way = { fromFacilityId: storeRoom, toFacilityId: shop, notes: 'Restocking the shelves' };
  return createTransfers(place, [{ productId, quantity, ...way }], act)[0];
}
