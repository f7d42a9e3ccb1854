import { incoming, outgoing, sum, toCents } from '../../ledgers';
import { ownerOf, type Place, shelfKey } from '../../world';
import type { Product } from './records';

export const isLow = (place: Place, product: Product) =>
  place.stock.quantity(product.id) <= product.lowStockThreshold;

/** Whether the facility has data about the product, or ever had it in stock. */
export const isKeptIn = (place: Place, { id }: Product, facilityId: string) =>
  place.shelves.has(shelfKey(id, facilityId)) ||
  place.stock.of(id).some((entry) => entry.facilityId === facilityId);

/** A product in the app's format, with its stock by facility. */
export function productView(place: Place, product: Product) {
  const { costPrice, sellingPrice, wholesalePrice = 0 } = product;
  const entries = place.stock.of(product.id);
  const quantity = place.stock.quantity(product.id);
  return {
    ...product,
    ...ownerOf(place),
    facilityBreakdown: breakdownOf(place, product),
    totalQuantity: quantity,
    quantity,
    openingQty: 0,
    totalIncomingQty: sum(entries, incoming),
    totalOutgoingQty: sum(entries, outgoing),
    closingQty: quantity,
    amountCP: toCents(quantity * costPrice),
    amountSP: toCents(quantity * sellingPrice),
    amountWP: toCents(quantity * wholesalePrice),
  };
}

/** A product's stock by facility, in the order of the facilities. */
export function breakdownOf(place: Place, product: Product) {
  const facilities = [...place.facilities.values()].filter((facility) =>
    isKeptIn(place, product, facility.id),
  );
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
