import {
  type AdjustmentFormLine,
  type AdjustmentValues,
  availableStock,
  countedNow,
} from '@/domain/adjustments/adjustmentForm';
import { namesOf } from '@/domain/products/stockLine';
import { lookAtProducts } from '@/hooks/products/lookAtGoods';
import { overtaken } from '@/utils/failures/failures';

/**
 * Call this before saving an adjustment. Throws if a product's stock has changed since the user counted it,
 * which makes the entered difference wrong.
 *
 * @param renew updates the lines with the newest stock, for the next attempt
 */
export async function lookAtCount(
  { lines, facility }: AdjustmentValues,
  renew: (change: (lines: AdjustmentFormLine[]) => AdjustmentFormLine[]) => void,
) {
  const products = await lookAtProducts(lines.map(({ product }) => product));
  const newest = new Map(products.map((product) => [product.id, product]));
  const withStock = (line: AdjustmentFormLine) => {
    const { facilityBreakdown } = newest.get(line.product.id) ?? line.product;
    return { ...line, product: { ...line.product, facilityBreakdown } };
  };
  const changed = lines.filter((line) => availableStock(withStock(line), facility) !== line.countedFrom);
  if (changed.length === 0) return;
  renew((held) => held.map((line) => countedNow(withStock(line), facility)));
  throw overtaken(`The stock of ${namesOf(changed)} has changed. Please check it again.`);
}
