import { isPackaged, type MeasuredProduct, UnitConverter } from '@/utils/units/units';
import { exact } from '@/utils/values/numbers';
import type { FacilityStock, Product } from './product';

/** The threshold shown for a product that has none. Its low-stock warning uses 10 nevertheless. */
export const SHOWN_THRESHOLD = 5;
const WARNING_THRESHOLD = 10;

/** The stock over all facilities, in base units. */
export function totalStock(product: Product): number {
  return exact(product.totalQuantity || product.quantity);
}

/** The stock in one facility, in base units; 0 if unknown. */
export function getFacilityStock(
  { facilityBreakdown }: Pick<Product, 'facilityBreakdown'>,
  facilityId = '',
): number {
  return facilityBreakdown[facilityId]?.quantity ?? 0;
}

export function isLowStock(product: Product): boolean {
  return totalStock(product) <= (product.lowStockThreshold || WARNING_THRESHOLD);
}

/** The units of a product, with defaults for missing ones. */
export function unitsOf(product: MeasuredProduct) {
  return {
    packaged: isPackaged(product),
    baseUnit: product.baseUnit || 'piece',
    packagingUnit: product.packagingUnit || 'carton',
    unitsPerPackaging: product.unitsPerPackaging || 1,
  };
}

export type Units = ReturnType<typeof unitsOf>;

/** "2 cartons and 1 piece", "7 kilograms". Negative quantities aren't split into packs: "-5 pieces". */
export function formatQuantity(product: MeasuredProduct, quantity: number): string {
  return textInUnits(unitsOf(product), quantity);
}

/** `formatQuantity` for lines with units of their own. */
export function textInUnits(units: Units, quantity: number): string {
  const { packaged, baseUnit, packagingUnit, unitsPerPackaging } = units;
  const perPack = packaged && quantity > 0 ? unitsPerPackaging : 1;
  return UnitConverter.formatDisplayQuantity(quantity, baseUnit, perPack, packagingUnit);
}

/** The product's whole stock in words, or another quantity of it. */
export function stockText(product: Product, quantity = totalStock(product)): string {
  return formatQuantity(product, quantity);
}

/** "40 pieces": always in base units, even if the stock is shown in packs. */
export function thresholdText(product: Product): string {
  const { lowStockThreshold, baseUnit } = product;
  return UnitConverter.formatDisplayQuantity(lowStockThreshold || SHOWN_THRESHOLD, baseUnit || 'piece');
}

export function facilityStockText(product: Product, stock: FacilityStock): string {
  return stock.displayBreakdown.displayString || stockText(product, stock.quantity);
}

/** The total stock for a narrow column: "2c+1" (cartons and pieces), "5p", "7". */
export function compactStock(product: Product): string {
  const { packaged, baseUnit, packagingUnit, unitsPerPackaging } = unitsOf(product);
  const total = totalStock(product);
  if (!packaged) return String(total);
  const { packagingUnits, remainingBaseUnits } = UnitConverter.baseToPackagingUnits(total, unitsPerPackaging);
  if (packagingUnits <= 0) return `${remainingBaseUnits}${baseUnit.charAt(0)}`;
  const rest = remainingBaseUnits > 0 ? `+${remainingBaseUnits}` : '';
  return `${packagingUnits}${packagingUnit.charAt(0)}${rest}`;
}

/** The pack size, "12 pieces/carton" or "12 pieces per carton"; empty for a product without packs. */
export function packagingText(product: MeasuredProduct, joint: '/' | ' / ' | ' per '): string {
  const { packaged, baseUnit, packagingUnit, unitsPerPackaging } = unitsOf(product);
  if (!packaged) return '';
  const contents = `${unitsPerPackaging} ${UnitConverter.getBaseUnitName(unitsPerPackaging, baseUnit)}`;
  return contents + joint + UnitConverter.getPackagingUnitName(1, packagingUnit);
}

/** The stock by facility in one line: "Main Store: 2 cartons (+1 more)"; empty without facilities. */
export function facilityLine(product: Product): string {
  const [first, ...others] = Object.values(product.facilityBreakdown);
  if (!first) return '';
  const more = others.length > 0 ? ` (+${others.length} more)` : '';
  return `${first.facilityName}: ${stockText(product, first.quantity)}${more}`;
}
