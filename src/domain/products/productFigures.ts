import { roundMoney } from '@/utils/values/money';
import { percentOf } from '@/utils/values/numbers';
import type { Product } from './product';
import { totalStock, unitsOf } from './productStock';

/** What a price adds to the cost, in per cent of the cost; 0 where the cost isn't known. */
export function markup(price: number, cost: number): number {
  return percentOf(price - cost, cost);
}

/** What a stock brings at a price beyond its cost: the difference of both values in cents, as the totals of lists have it. */
export function stockProfit(stock: number, price: number, cost: number): number {
  return roundMoney(roundMoney(stock * price) - roundMoney(stock * cost));
}

export interface Profit {
  amount: number;
  margin: number;
}

/** What the product's whole stock costs and brings. Only profits are rounded. */
export function stockFigures(product: Product) {
  const { costPrice, sellingPrice, wholesalePrice } = product;
  const { packaged, unitsPerPackaging } = unitsOf(product);
  const stock = totalStock(product);
  const profitAt = (price: number): Profit => ({
    amount: stockProfit(stock, price, costPrice),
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
