import { roundMoney } from '@/utils/values/money';
import { percentOf } from '@/utils/values/numbers';
import type { Product } from './product';
import { totalStock, unitsOf } from './productStock';

/** The profit in per cent of the cost; 0 if the cost is unknown. */
export function markup(price: number, cost: number): number {
  return percentOf(price - cost, cost);
}

/** The profit of selling a stock at a price. Both values are rounded first, to match the totals of lists. */
export function stockProfit(stock: number, price: number, cost: number): number {
  return roundMoney(roundMoney(stock * price) - roundMoney(stock * cost));
}

export interface Profit {
  amount: number;
  margin: number;
}

/** The cost, value and profit of the product's whole stock. Only profits are rounded. */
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
