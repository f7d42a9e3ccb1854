import { exact, isPackaged, UnitConverter } from '@/utils/units/units';
import { percentOf } from '@/utils/values/numbers';
import type { SuppliedProduct, Supply } from './supply';
import { linesOf, outstandingUnits, sum, totalUnits } from './supplyRules';

/** In base units. Nothing is held within bounds: more delivered than ordered shows as just that. */
export function getDeliveryProgress({ originalOrderList, deliveryHistory }: Supply) {
  if (!originalOrderList || !deliveryHistory) return undefined;
  const totalItems = totalUnits(originalOrderList);
  const deliveredItems = sum(deliveryHistory.flatMap(({ items }) => items.map((item) => item.quantity)));
  return {
    totalItems,
    deliveredItems,
    remainingItems: exact(totalItems - deliveredItems),
    percentage: percentOf(deliveredItems, totalItems),
  };
}

/** The products of which units are still to come. One that is on no line goes by its id. */
export function getOutstandingItemsSummary(supply: Supply) {
  if (!supply.outstandingItems) return undefined;
  return Object.keys(supply.outstandingItems)
    .map((id) => ({
      productName: orderedProduct(supply, id)?.name ?? id,
      remaining: outstandingUnits(supply, id),
    }))
    .filter(({ remaining }) => remaining > 0);
}

/** The base units of all products that are still to come. */
export const pendingUnits = (supply: Supply) =>
  sum(Object.keys(supply.outstandingItems ?? {}).map((id) => outstandingUnits(supply, id)));

/** "36 pieces", or "36 pieces, 5 kg" of products that are counted differently; empty before the first delivery. */
export function deliveredText(supply: Supply): string {
  const counts = new Map<string, number>();
  for (const { productId, quantity } of (supply.deliveryHistory ?? []).flatMap(({ items }) => items)) {
    const unit = orderedProduct(supply, productId)?.baseUnit ?? 'piece';
    counts.set(unit, exact((counts.get(unit) ?? 0) + quantity));
  }
  return [...counts].map(([unit, count]) => UnitConverter.formatDisplayQuantity(count, unit)).join(', ');
}

export const orderedProduct = (supply: Supply, productId: string) =>
  linesOf(supply).find(({ product }) => product.id === productId)?.product;

/** "2 cartons 3 pieces (27 pieces)" for a product in packs, "27 pieces" for any other, and for an unknown one. */
export function quantityText(quantity: number, product: SuppliedProduct | undefined, joint = ' '): string {
  const inBaseUnits = UnitConverter.formatDisplayQuantity(quantity, product?.baseUnit ?? 'piece');
  if (!product || !isPackaged(product) || quantity <= 0) return inBaseUnits;
  const { unitsPerPackaging, baseUnit, packagingUnit } = product;
  const split = UnitConverter.baseToPackagingUnits(quantity, unitsPerPackaging, baseUnit, packagingUnit);
  const parts = [
    split.packagingUnits > 0 && `${split.packagingUnits} ${split.packagingUnitName}`,
    split.remainingBaseUnits > 0 && `${split.remainingBaseUnits} ${split.baseUnitName}`,
  ];
  return `${parts.filter(Boolean).join(joint)} (${inBaseUnits})`;
}

/** "12 pieces per carton", or "Simple unit (piece)". */
export function unitLine(product: SuppliedProduct): string {
  const { unitsPerPackaging, baseUnit, packagingUnit } = product;
  if (!isPackaged(product)) return `Simple unit (${baseUnit})`;
  const contents = UnitConverter.formatDisplayQuantity(unitsPerPackaging, baseUnit);
  return `${contents} per ${UnitConverter.getPackagingUnitName(1, packagingUnit)}`;
}
