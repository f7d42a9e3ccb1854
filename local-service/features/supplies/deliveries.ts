import { Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Act, fullName, signed, sum } from '../../ledgers';
import type { Place } from '../../world';
import { moveStock, type StockMove } from '../inventory/stock';
import { notify } from '../notifications/notify';
import type { Supply, SupplyDelivery } from './records';

/** Open supplies can still be delivered, cancelled or returned. */
export const isOpen = ({ status }: Supply) => status === 'not delivered' || status === 'partial';

export function checkOpen(supply: Supply): void {
  if (!isOpen(supply)) throw new Refusal(409, `This supply has already been ${supply.status}`);
}

/** Adds delivered goods to their facilities. Rejects more than is outstanding. */
export function receiveSupply(place: Place, supply: Supply, items: StockMove[], act: Act): void {
  checkOpen(supply);
  const outstanding = { ...supply.outstandingItems };
  for (const { productId, quantity } of items) {
    const name = place.products.get(productId)?.name ?? 'this product';
    if (quantity <= 0) throw new Refusal(400, `The quantity of ${name} cannot be ${quantity}`);
    const baseUnits = sum([outstanding[productId]?.baseUnits ?? 0, -quantity], Number);
    if (baseUnits < 0) throw new Refusal(400, `This is more of ${name} than is outstanding`);
    if (baseUnits > 0) outstanding[productId] = { baseUnits };
    else delete outstanding[productId];
  }
  const delivery = deliveryOf(items, act);
  moveStock(place, items, { ...act, type: 'supply', recordId: supply.id });
  supply.deliveryHistory.push(delivery);
  supply.facilityId ??= delivery.facilityId;
  supply.outstandingItems = outstanding;
  supply.status = Object.keys(outstanding).length > 0 ? 'partial' : 'delivered';
  notify(place, supply.status === 'partial' ? 'partDelivery' : 'delivery', supply, supply.totalAmount, act);
}

export function deliveryOf(items: StockMove[], act: Act): SupplyDelivery {
  const [first] = items;
  if (!first) throw new Refusal(400, 'At least one item is required');
  const { by, at } = signed(act);
  const deliveredBy = fullName(by);
  return { id: newId(), deliveredAt: at, deliveredBy, facilityId: first.facilityId, items };
}

export const deliveredItems = (supply: Supply) => supply.deliveryHistory.flatMap(({ items }) => items);

/** A delivery of everything outstanding to one facility. */
export const restOf = (supply: Supply, facilityId: string): StockMove[] =>
  Object.entries(supply.outstandingItems).map(([productId, { baseUnits }]) => {
    return { productId, facilityId, quantity: baseUnits };
  });
