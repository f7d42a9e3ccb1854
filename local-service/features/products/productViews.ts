import { sum, toCents } from '../../ledgers';
import { type Place, shelfKey } from '../../world';
import type { Product } from './records';

export const isLow = (place: Place, product: Product) =>
  place.stock.quantity(product.id) <= product.lowStockThreshold;

/** A product as the app reads it, with its stock in every facility that has ever held it. */
export function productView(place: Place, product: Product) {
  const { costPrice, sellingPrice, wholesalePrice = 0 } = product;
  const entries = place.stock.of(product.id);
  const quantity = place.stock.quantity(product.id);
  return {
    ...product,
    tenantId: place.tenant.id,
    subLocationId: place.tenant.subLocationId,
    facilityBreakdown: breakdownOf(place, product),
    totalQuantity: quantity,
    quantity,
    openingQty: 0,
    totalIncomingQty: sum(entries, (entry) => Math.max(0, entry.quantity)),
    totalOutgoingQty: sum(entries, (entry) => Math.max(0, -entry.quantity)),
    closingQty: quantity,
    amountCP: toCents(quantity * costPrice),
    amountSP: toCents(quantity * sellingPrice),
    amountWP: toCents(quantity * wholesalePrice),
  };
}

/** A product's stock by facility, in the order of the facilities. */
export function breakdownOf(place: Place, product: Product) {
  const stocked = new Set(place.stock.of(product.id).map((entry) => entry.facilityId));
  const facilities = [...place.facilities.values()].filter((facility) => stocked.has(facility.id));
  return Object.fromEntries(
    facilities.map((facility) => [
      facility.id,
      {
        quantity: place.stock.quantity(product.id, facility.id),
        facilityName: facility.name,
        facilityType: facility.type,
        reorderLevel: product.lowStockThreshold,
        unitCost: product.costPrice,
        unitPrice: product.sellingPrice,
        unitWholesalePrice: product.wholesalePrice,
        ...place.shelves.get(shelfKey(product.id, facility.id)),
      },
    ]),
  );
}
