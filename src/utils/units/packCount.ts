import { exact } from '@/utils/values/numbers';
import { type MeasuredProduct, UnitConverter } from './units';

/** A quantity as entered: whole packs plus loose base units. Null is invalid input. */
export interface PackCount {
  packs: number | null;
  pieces: number | null;
}

/** The quantity in base units; null while one of its fields is invalid. */
export function totalOfPacks({ packs, pieces }: PackCount, unitsPerPack: number): number | null {
  return packs === null || pieces === null ? null : exact(packs * unitsPerPack + pieces);
}

export function splitIntoPacks(total: number, unitsPerPack: number) {
  const { packagingUnits, remainingBaseUnits } = UnitConverter.baseToPackagingUnits(total, unitsPerPack);
  return { packs: packagingUnits, pieces: remainingBaseUnits };
}

/** The highest values that the stock allows. If all packs are taken, only the rest is left as loose units. */
export function packLimits(stock: number, product: MeasuredProduct, { packs }: PackCount) {
  const unitsPerPack = product.unitsPerPackaging || 1;
  const held = splitIntoPacks(Math.max(0, stock), unitsPerPack);
  const pieces = product.allowFractionalQuantity ? unitsPerPack : unitsPerPack - 1;
  return { packs: held.packs, pieces: packs === held.packs ? held.pieces : pieces };
}
