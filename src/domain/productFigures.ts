import type { Product } from './product';
import { totalStock, unitsOf } from './productStock';

/** What a price adds to the cost, in per cent of the cost; 0 where the cost isn't known. */
export function markup(price: number, cost: number): number {
  return cost > 0 ? ((price - cost) / cost) * 100 : 0;
}

/** "50.0%", halves rounded away from zero. */
export function percentText(percent: number, decimals = 1): string {
  // What rounds to nothing is written without a minus sign.
  const rounded = Number(percent.toFixed(decimals)) || 0;
  return `${rounded.toFixed(decimals)}%`;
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
