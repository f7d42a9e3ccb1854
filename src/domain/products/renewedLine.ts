import type { Product } from './product';
import { unitsOf } from './productStock';
import type { StockLine } from './stockLine';

/** A form's line with the current version of its product, and the changes that the user has to know about. */
export interface Renewed<Line> {
  line: Line;
  /** Its price has changed. */
  isRepriced: boolean;
  /** It was counted in packs, whose size has changed: the quantity has to be entered again. */
  isRepacked: boolean;
}

/** Prices typed by the user are kept. */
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

/** "New prices: Tea."; empty if neither prices nor pack sizes have changed. */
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
