import { exact } from '@/utils/values/numbers';
import { type MeasuredProduct, UnitConverter } from './units';

/** A quantity as entered: whole packages plus loose base units. Null is an invalid entry. */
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

/** The maximum of each that the stock allows: loose units only next to its last package, else up to the next package. */
export function packLimits(stock: number, product: MeasuredProduct, { packs }: PackCount) {
  const unitsPerPack = product.unitsPerPackaging || 1;
  const held = splitIntoPacks(Math.max(0, stock), unitsPerPack);
  const pieces = product.allowFractionalQuantity ? unitsPerPack : unitsPerPack - 1;
  return { packs: held.packs, pieces: packs === held.packs ? held.pieces : pieces };
}
