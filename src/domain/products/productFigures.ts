import { percentOf } from '@/utils/values/numbers';
import type { Product } from './product';
import { totalStock, unitsOf } from './productStock';

/** What a price adds to the cost, in per cent of the cost; 0 where the cost isn't known. */
export function markup(price: number, cost: number): number {
  return percentOf(price - cost, cost);
}

export interface Profit {
  amount: number;
  margin: number;
}

/** What the product's whole stock costs and brings. Nothing is rounded. */
export function stockFigures(product: Product) {
  const { costPrice, sellingPrice, wholesalePrice } = product;
  const { packaged, unitsPerPackaging } = unitsOf(product);
  const stock = totalStock(product);
  const profitAt = (price: number): Profit => ({
    amount: stock * (price - costPrice),
    margin: markup(price, costPrice),
  });
  const hasWholesale = wholesalePrice > 0;
  return {
    costValue: stock * costPrice,
    retailValue: stock * sellingPrice,
    retailProfit: profitAt(sellingPrice),
    wholesaleProfit: hasWholesale ? profitAt(wholesalePrice) : undefined,
    pricePerPack: packaged ? sellingPrice * unitsPerPackaging : undefined,
    wholesalePerPack: packaged && hasWholesale ? wholesalePrice * unitsPerPackaging : undefined,
  };
}
