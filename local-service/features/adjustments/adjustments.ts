import { newId } from '../../ids';
import { type Act, sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import { checkQuantities, type Entered, headingOf, movesOf } from '../inventory/goods';
import { moveStock } from '../inventory/stock';
import { notify } from '../notifications/notify';
import type { StockAdjustment } from './records';

/** Changes the stock by each line's signed quantity. Money and prices stay the same. */
export function adjustStock(place: Place, entered: Entered<StockAdjustment>, act: Act): StockAdjustment {
  const { adjustedList, facilityId, description } = entered;
  checkQuantities(adjustedList, (quantity) => quantity !== 0);
  const id = newId();
  moveStock(place, movesOf(adjustedList, facilityId), {
    ...act,
    type: 'stock_adjustment',
    recordId: id,
    description,
  });
  const adjustment: StockAdjustment = {
    ...entered,
    ...headingOf(place, act),
    id,
    status: 'stock adjustment',
  };
  place.adjustments.set(id, adjustment);
  // The total has no sign, and adds up both directions.
  const change = sum(adjustedList, ({ product }) => toCents(product.quantity * product.costPrice));
  notify(place, 'adjustment', adjustment, change, act);
  return adjustment;
}
