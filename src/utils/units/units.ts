import { exact, safeNumber } from '@/utils/values/numbers';
import {
  baseUnitMap,
  baseUnitPluralMap,
  type NameTable,
  packagingUnitMap,
  packagingUnitPluralMap,
} from './unitNames';
import {
  getAvailableBaseUnits,
  getAvailablePackagingUnits,
  getCategorizedBaseUnits,
  getCategorizedPackagingUnits,
} from './unitPickers';

/** The unit in which a quantity is typed. Only base units are stored and sent. */
type EntryMode = 'base' | 'packaging';

/** The product fields that the following functions need. */
export interface MeasuredProduct {
  unitType?: string | null;
  unitsPerPackaging?: number | null;
  baseUnit?: string | null;
  packagingUnit?: string | null;
  allowFractionalQuantity?: boolean | null;
}

interface PricedProduct extends MeasuredProduct {
  costPrice?: number | string | null;
  sellingPrice?: number | string | null;
}

/** A quantity in base units, split into whole packs and the rest. */
export interface PackagingBreakdown {
  packagingUnits: number;
  remainingBaseUnits: number;
  totalBaseUnits: number;
  displayString: string;
  packagingUnitName: string;
  baseUnitName: string;
}

export interface UnitConversion {
  packagingQuantity: number;
  packagingUnit: string;
  baseQuantity: number;
  baseUnit: string;
  totalBaseUnits: number;
  amountCP: number;
  amountSP: number;
  displayString: string;
  breakdown?: PackagingBreakdown;
}

interface QuantityCheck {
  valid: boolean;
  message?: string;
}

/** A pack of a single base unit doesn't count: such products only have base units. */
export function isPackaged(product: MeasuredProduct): boolean {
  return product.unitType === 'packaged' && (product.unitsPerPackaging ?? 0) > 1;
}

export const WHOLE_UNITS_ONLY = 'This product is sold in whole units only';

/** Whether a quantity in base units has a fraction, although the product is only sold whole. */
export function hasBrokenUnit({ allowFractionalQuantity }: MeasuredProduct, quantity: number): boolean {
  return !allowFractionalQuantity && !Number.isInteger(exact(quantity));
}

function nameFor(count: number, key: string, singular: NameTable, plural: NameTable) {
  const table = count === 1 ? singular : plural;
  return table.get(key.toLowerCase())?.toLowerCase() ?? (count === 1 ? key : `${key}s`);
}

function getBaseUnitName(count: number, baseUnit: string): string {
  return nameFor(count, baseUnit, baseUnitMap, baseUnitPluralMap);
}

/** A short form of a quantity with its unit: "6 pcs", "2.5 kilograms". */
export function shortCount(count: number, baseUnit: string): string {
  return `${exact(count)} ${isPieces(baseUnit) ? 'pcs' : getBaseUnitName(exact(count), baseUnit)}`;
}

/** Products without a unit are counted in pieces. */
export const isPieces = (baseUnit: string) => baseUnit === '' || baseUnit.toLowerCase() === 'piece';

function getPackagingUnitName(count: number, packagingUnit: string): string {
  return nameFor(count, packagingUnit, packagingUnitMap, packagingUnitPluralMap);
}

function packagingToBaseUnits(packs: number, unitsPerPack: number): number {
  return exact(packs * unitsPerPack);
}

function baseToPackagingUnits(
  totalBaseUnits: number,
  unitsPerPack: number,
  baseUnit = 'unit',
  packagingUnit = 'carton',
): PackagingBreakdown {
  const total = exact(totalBaseUnits);
  const packs = Math.floor(total / unitsPerPack);
  const rest = exact(total % unitsPerPack);
  const packagingUnitName = getPackagingUnitName(packs, packagingUnit);
  const baseUnitName = getBaseUnitName(rest, baseUnit);
  const parts = [
    ...(packs > 0 ? [`${packs} ${packagingUnitName}`] : []),
    ...(rest > 0 ? [`${rest} ${baseUnitName}`] : []),
  ];
  return {
    packagingUnits: packs,
    remainingBaseUnits: rest,
    totalBaseUnits,
    displayString: parts.join(' and ') || `0 ${baseUnitName}`,
    packagingUnitName,
    baseUnitName,
  };
}

function formatDisplayQuantity(
  quantity: number,
  baseUnit: string,
  unitsPerPack?: number | null,
  packagingUnit?: string | null,
): string {
  if (unitsPerPack && unitsPerPack > 1 && packagingUnit) {
    return baseToPackagingUnits(quantity, unitsPerPack, baseUnit, packagingUnit).displayString;
  }
  const count = exact(quantity);
  return `${count} ${getBaseUnitName(count, baseUnit)}`;
}

function calculateConversion(
  quantity: number,
  product: PricedProduct,
  entryUnit: EntryMode = 'base',
): UnitConversion {
  const packaged = isPackaged(product);
  const unitsPerPack = packaged ? product.unitsPerPackaging || 1 : 1;
  const baseUnit = product.baseUnit || 'unit';
  const packagingUnit = packaged ? product.packagingUnit || 'carton' : baseUnit;
  const inPacks = packaged && entryUnit === 'packaging';
  const baseQuantity = inPacks ? packagingToBaseUnits(quantity, unitsPerPack) : quantity;
  const breakdown = packaged
    ? baseToPackagingUnits(baseQuantity, unitsPerPack, baseUnit, packagingUnit)
    : undefined;
  return {
    packagingQuantity: inPacks ? quantity : quantity / unitsPerPack,
    packagingUnit,
    baseQuantity,
    baseUnit,
    totalBaseUnits: baseQuantity,
    amountCP: baseQuantity * safeNumber(product.costPrice),
    amountSP: baseQuantity * safeNumber(product.sellingPrice),
    displayString: breakdown?.displayString ?? formatDisplayQuantity(baseQuantity, baseUnit),
    breakdown,
  };
}

/** A quantity in base units as displayed in a field with this mode. */
function formatInputValue(quantity: number, unitsPerPack: number, mode: EntryMode): number {
  return mode === 'packaging' && unitsPerPack > 1 ? quantity / unitsPerPack : quantity;
}

function validateQuantity(quantity: number, product: MeasuredProduct, mode: EntryMode): QuantityCheck {
  if (!(quantity > 0)) return refused('Quantity must be greater than 0');
  if (mode === 'base') {
    return hasBrokenUnit(product, quantity) ? refused('Base units must be whole numbers') : { valid: true };
  }
  const baseUnits = packagingToBaseUnits(quantity, product.unitsPerPackaging || 1);
  return isPackaged(product) && hasBrokenUnit(product, baseUnits)
    ? refused(`${quantity} packaging units would result in ${baseUnits} base units, which is not allowed`)
    : { valid: true };
}

function refused(message: string): QuantityCheck {
  return { valid: false, message };
}

function getPricePerPackagingUnit(pricePerBaseUnit: number, unitsPerPack: number): number {
  return pricePerBaseUnit * unitsPerPack;
}

function calculatePrice(
  pricePerBaseUnit: number,
  quantity: number,
  unitsPerPack: number,
  mode: EntryMode,
): number {
  return pricePerBaseUnit * (mode === 'packaging' && unitsPerPack > 1 ? unitsPerPack : 1) * quantity;
}

function isBaseUnit(key: string): boolean {
  return baseUnitMap.has(key.toLowerCase());
}

function isPackagingUnit(key: string): boolean {
  return packagingUnitMap.has(key.toLowerCase());
}

/** Some units, such as cartons, are both; they count as base units. */
function getUnitCategory(key: string): 'base' | 'packaging' | 'unknown' {
  if (isBaseUnit(key)) return 'base';
  return isPackagingUnit(key) ? 'packaging' : 'unknown';
}

/** All functions for packs and base units. Quantities and prices are always per base unit. */
export const UnitConverter = {
  getBaseUnitName,
  getPackagingUnitName,
  packagingToBaseUnits,
  baseToPackagingUnits,
  formatDisplayQuantity,
  calculateConversion,
  formatInputValue,
  validateQuantity,
  getPricePerPackagingUnit,
  calculatePrice,
  isBaseUnit,
  isPackagingUnit,
  getUnitCategory,
  getCategorizedBaseUnits,
  getCategorizedPackagingUnits,
  getAvailableBaseUnits,
  getAvailablePackagingUnits,
} as const;
