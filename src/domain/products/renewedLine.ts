import type { Product } from './product';
import { unitsOf } from './productStock';
import type { StockLine } from './stockLine';

/** A line of a form with its product as it is now, and what its user has to hear of that. */
export interface Renewed<Line> {
  line: Line;
  /** It comes to another amount. */
  isRepriced: boolean;
  /** It was counted in packs that hold another number by now: its quantity has to be entered again. */
  isRepacked: boolean;
}

/** A price that was typed stays. */
export function renewStockLine<Line extends StockLine>(
  line: Line,
  product: Product,
  units = unitsOf(product),
): Renewed<Line> {
  const priceNow = (price: 'costPrice' | 'sellingPrice') =>
    line[price] === line.product[price] ? product[price] : line[price];
  const [costPrice, sellingPrice] = [priceNow('costPrice'), priceNow('sellingPrice')];
  const isRepacked = line.quantityMode === 'packs' && packSize(units) !== packSize(line.units);
  return {
    line: {
      ...line,
      ...{ product, units, costPrice, sellingPrice },
      ...(isRepacked && { quantity: null, quantityMode: units.packaged ? 'packs' : 'pieces' }),
    },
    isRepriced: costPrice !== line.costPrice || sellingPrice !== line.sellingPrice,
    isRepacked,
  };
}

const packSize = ({ packaged, unitsPerPackaging }: StockLine['units']) => (packaged ? unitsPerPackaging : 1);

/** "The price of Tea has changed."; empty where the lines come to what they did. */
export function renewalText(lines: readonly Renewed<{ product: Product }>[]): string {
  const namesOf = (some: typeof lines) => [...new Set(some.map(({ line }) => line.product.name))].join(', ');
  const repriced = namesOf(lines.filter(({ isRepriced }) => isRepriced));
  const repacked = namesOf(lines.filter(({ isRepacked }) => isRepacked));
  return [
    repriced && `New prices: ${repriced}.`,
    repacked && `New pack sizes: ${repacked}. Please enter the quantity again.`,
  ]
    .filter(Boolean)
    .join(' ');
}
