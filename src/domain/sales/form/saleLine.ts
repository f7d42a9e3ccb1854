import type { Product } from '@/domain/products/product';
import { type PackCount, splitIntoPacks } from '@/utils/units/packCount';
import { isPieces, UnitConverter } from '@/utils/units/units';
import { exact, formatFixed } from '@/utils/values/numbers';
import { capitalize } from '@/utils/values/texts';

/** A packaged product is entered as a figure of packs ("display"), or as whole packs and extra pieces ("units"). */
export type UnitMode = 'display' | 'units';
/** By product id, where the user has chosen one. */
export type UnitModes = Record<string, UnitMode>;

/** One product from one facility, in a sale or a return that is being entered. */
export interface SaleLine {
  key: number;
  /** As it was when it was last read. */
  product: Product;
  /** Empty for goods that come back before a facility was chosen. */
  facilityId: string;
  facilityName: string;
  /** In base units, and positive in a return too. */
  quantity: number;
  useWholesalePrice: boolean;
  /** Packs and pieces as they were typed, until the quantity changes in another way: 2 and 15 stay 2 and 15. */
  typedCount?: PackCount;
  /** What its field holds that is no quantity. Nothing is sent until it is mended. */
  refused?: { value: number | null; message: string };
}

const perPack = (product: Product) => product.unitsPerPackaging || 1;
const packagingOf = (product: Product) => product.packagingUnit || 'unit';

/** At the till the packaging alone decides, whatever the product's `unitType` says. */
export function isSoldInPacks(product: Product): boolean {
  return perPack(product) > 1 && packagingOf(product) !== 'unit';
}

export function getDefaultUnitMode(product: Product): UnitMode {
  return isSoldInPacks(product) ? 'display' : 'units';
}

export function getUnitMode(modes: UnitModes, product: Product): UnitMode {
  return modes[product.id] ?? getDefaultUnitMode(product);
}

export function toggleUnitMode(modes: UnitModes, product: Product): UnitModes {
  return { ...modes, [product.id]: getUnitMode(modes, product) === 'units' ? 'display' : 'units' };
}

/** What a base unit costs today. What comes back has the price that was paid for it: see `pricedLines`. */
export function linePrice({ product, useWholesalePrice }: SaleLine): number {
  return (useWholesalePrice && product.wholesalePrice) || product.sellingPrice;
}

export function lineAmount(line: SaleLine): number {
  return line.quantity * linePrice(line);
}

export function packCountOf({ typedCount, quantity, product }: SaleLine): PackCount {
  return typedCount ?? splitIntoPacks(quantity, perPack(product));
}

/** The figure of a line's single field: packs where it is packaged, else base units. */
export function displayQuantity({ product, quantity }: Pick<SaleLine, 'product' | 'quantity'>): number {
  return isSoldInPacks(product) ? quantity / perPack(product) : quantity;
}

export function getFacilityStock(product: Product, facilityId: string): number {
  return exact(product.facilityBreakdown[facilityId]?.quantity ?? 0);
}

export function getStockedFacilities(product: Product) {
  return Object.values(product.facilityBreakdown).filter(({ quantity }) => quantity > 0);
}

/** How much of a stock can be sold: of most products only whole units. */
export function sellable(product: Product, stock: number): number {
  return product.allowFractionalQuantity ? stock : Math.floor(stock);
}

/** "2 boxes and 6 pieces". */
export function stockText(product: Product, stock: number): string {
  const { baseUnit, unitsPerPackaging, packagingUnit } = product;
  return UnitConverter.formatDisplayQuantity(stock, baseUnit || 'unit', unitsPerPackaging, packagingUnit);
}

/** The name of so many packages. For a product that has none, "kilograms" or the like; "units" are pieces. */
export function packsName(product: Product, count: number): string {
  const packaging = packagingOf(product);
  return packaging === 'unit' && !isPieces(product.baseUnit)
    ? UnitConverter.getBaseUnitName(count, product.baseUnit)
    : UnitConverter.getPackagingUnitName(count, packaging);
}

/** What a product in packs is sold in besides. */
export const looseUnits = ({ baseUnit }: Product) =>
  isPieces(baseUnit) ? 'Units' : capitalize(UnitConverter.getBaseUnitName(2, baseUnit));

/** Beside packs a price says what it is for: "/bottle". */
export const pricedUnit = (product: Product) =>
  isSoldInPacks(product) ? `/${UnitConverter.getBaseUnitName(1, product.baseUnit || 'piece')}` : '';

/** What the two fields of a product in packs are called: "boxes" and "Extra pieces". */
export const packLabels = (product: Product) => ({
  packs: packsName(product, 2),
  pieces: `Extra ${UnitConverter.getBaseUnitName(2, product.baseUnit || 'piece')}`,
});

/** A figure of packs with two decimals at most: one piece of twelve is 0.08. */
export function packFigure(packs: number): string {
  return String(Number(formatFixed(packs, 2)));
}

function piecesText(product: Product, count: number): string {
  return `${count} ${UnitConverter.getBaseUnitName(count, product.baseUnit || 'unit')}`;
}

/** Whether people would say it as a figure of packs: "2.5 boxes", but "2 bags and 1.5 kilograms", and "6 pieces". */
const isPlainFigure = (packs: number) => packs >= 1 && Number.isInteger(exact(packs * 2));

/** A quantity within a sentence: "2.5 boxes", "30 pieces", "3 units". */
export function amountText(product: Product, quantity: number, mode: UnitMode): string {
  if (!isSoldInPacks(product)) return `${quantity} ${packsName(product, quantity)}`;
  if (mode === 'units') return piecesText(product, quantity);
  const packs = displayQuantity({ product, quantity });
  if (!isPlainFigure(packs)) return stockText(product, quantity);
  return `${packFigure(packs)} ${packsName(product, packs)}`;
}

/** A line's quantity beside its amount: "2.50 boxes", "2 boxes and 6 pieces", "3 units". */
export function getQuantityDisplay(line: SaleLine, mode: UnitMode): string {
  const { product, quantity } = line;
  if (isSoldInPacks(product) && mode === 'units') {
    const { packs, pieces } = packCountOf(line);
    if (!packs || pieces === null) return piecesText(product, quantity);
    const whole = `${packs} ${packsName(product, packs)}`;
    return pieces > 0 ? `${whole} and ${piecesText(product, pieces)}` : whole;
  }
  const figure = displayQuantity(line);
  if (isSoldInPacks(product) && !isPlainFigure(figure)) return stockText(product, quantity);
  return `${Number.isInteger(figure) ? figure : formatFixed(figure, 2)} ${packsName(product, figure)}`;
}
