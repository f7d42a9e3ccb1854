import { adjustStock } from '../../features/adjustments/adjustments';
import type { Day } from '../day';
import { adjustmentDraft, type Goods } from '../drafts';
import { withFewPieces } from '../goods';

/** Every fourth day something is missing or found, or a count finds both. */
export function adjustmentsDay(day: Day): void {
  const { place, ago, chance, staff } = day;
  if (ago % 4 > 0) return;
  withFewPieces(day, ({ facilityId, lines: found }, at, product) => {
    const adjust = (lines: Goods['lines'], description: string) =>
      adjustStock(place, adjustmentDraft(place, { facilityId, lines, description }), {
        by: staff('storekeeper'),
        at,
      });
    const missing = found.map((line) => ({ ...line, quantity: -line.quantity }));
    const others = [...place.products.keys()].filter((id) => id !== product.id);
    if (ago % 12 === 0) adjust([{ productId: chance.pick(others), quantity: 1 }, ...missing], 'Stock count');
    if (ago % 12 === 4) adjust(missing, 'Missing from the shelf');
    if (ago % 12 === 8) adjust(found, 'Found behind the shelves');
  });
}
