import { UnitConverter } from '@/utils/units/units';
import { roundMoney } from '@/utils/values/money';
import { exact, isCodeTyped } from '@/utils/values/numbers';
import type { Product } from './product';
import { textInUnits, type Units, unitsOf } from './productStock';

/** A product in a form that changes stock. A number is null while its field has invalid input. */
export interface StockLine {
  /** As of when the line was added or last updated, with its stock in each facility. */
  product: Product;
  units: Units;
  /** In base units, even if packs are typed. */
  quantity: number | null;
  /** The unit in which the quantity is typed. */
  quantityMode: 'packs' | 'pieces';
  /** Both per base unit. */
  costPrice: number | null;
  sellingPrice: number | null;
}

/** A new line has one pack, or one base unit for a product without packs. */
export function startLine(product: Product, units = unitsOf(product)): StockLine {
  return {
    product,
    units,
    quantity: units.packaged ? units.unitsPerPackaging : 1,
    quantityMode: units.packaged ? 'packs' : 'pieces',
    costPrice: product.costPrice,
    sellingPrice: product.sellingPrice,
  };
}

/** One of its fields has invalid input: the line must not be saved. */
export function isUnreadable({ quantity, costPrice, sellingPrice }: StockLine): boolean {
  return quantity === null || costPrice === null || sellingPrice === null;
}

/** In this case, the line must not be saved either. */
export function isBarcode({ quantity, quantityMode, units }: StockLine): boolean {
  return isCodeTyped((quantity ?? 0) / (quantityMode === 'packs' ? units.unitsPerPackaging : 1));
}

/** The quantity at one of the line's prices, to the cent. */
export function lineAmount(line: StockLine, price: 'costPrice' | 'sellingPrice'): number {
  return roundMoney((line.quantity ?? 0) * (line[price] ?? 0));
}

/** The quantity in packs, with a fraction for loose pieces; in base units for a product without packs. */
export function displayQuantity({ quantity, units }: StockLine): number {
  return exact((quantity ?? 0) / (units.packaged ? units.unitsPerPackaging : 1));
}

/** The unit that `displayQuantity` counts. */
export function displayUnit({ units }: StockLine): string {
  return units.packaged ? units.packagingUnit : units.baseUnit;
}

/** The line's quantity, or the given one, in its units: see `formatQuantity`. */
export function lineText(line: StockLine, quantity = line.quantity ?? 0): string {
  return textInUnits(line.units, quantity);
}

/** The names of one base unit and one pack of the line. */
export function unitNames({ units }: StockLine) {
  return {
    pieces: UnitConverter.getBaseUnitName(1, units.baseUnit),
    packs: UnitConverter.getPackagingUnitName(1, units.packagingUnit),
  };
}

/** "12 piece/carton"; empty for a product without packs. */
export function packBadge(line: StockLine): string {
  const { pieces, packs } = unitNames(line);
  return line.units.packaged ? `${line.units.unitsPerPackaging} ${pieces}/${packs}` : '';
}

/** "Tea, Sugar". */
export function namesOf(lines: readonly StockLine[]): string {
  return lines.map(({ product }) => product.name).join(', ');
}
