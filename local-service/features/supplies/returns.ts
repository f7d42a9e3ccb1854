import { Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import type { Act } from '../../ledgers';
import type { Place } from '../../world';
import { type Entered, headingOf, movesOf } from '../inventory/goods';
import { moveStock, takenOut } from '../inventory/stock';
import { notify } from '../notifications/notify';
import { issueCreditNote } from '../suppliers/creditNotes';
import type { CreditNote } from '../suppliers/records';
import { supplierOf } from '../suppliers/suppliers';
import { deliveryOf } from './deliveries';
import { checkPricedLines } from './orders';
import type { Supply, SupplyReturn } from './records';

/** Returns goods to a supplier, for a credit note if requested. No money moves. */
export function returnGoods(
  place: Place,
  entered: Entered<SupplyReturn>,
  { noteExpiry, ...act }: Act & { noteExpiry?: string },
): { supplyReturn: SupplyReturn; creditNote?: CreditNote } {
  const { supplierId, facilityId, returnList, totalAmount } = entered;
  const suppliedBy = supplierOf(place, supplierId).businessName;
  checkPricedLines(place, returnList, totalAmount);
  const id = newId();
  moveStock(place, takenOut(movesOf(returnList, facilityId)), {
    ...act,
    type: 'supply return',
    recordId: id,
  });
  const supplyReturn: SupplyReturn = {
    ...entered,
    ...headingOf(place, act),
    id,
    suppliedBy,
    status: 'returned',
  };
  place.supplyReturns.set(id, supplyReturn);
  notify(place, 'supplyReturn', supplyReturn, totalAmount, act);
  if (entered.paymentType !== 'credit') return { supplyReturn };

  const issue = {
    supplierId,
    supplierName: suppliedBy,
    amount: totalAmount,
    returnId: id,
    expiryDate: noteExpiry,
    description: entered.description,
  };
  return { supplyReturn, creditNote: issueCreditNote(place, issue, act) };
}

/** Adds the replacement for returned goods to stock, once, and records it as a free supply. */
export function resupplyReturn(place: Place, returned: SupplyReturn, facilityId: string, act: Act): Supply {
  if (returned.status !== 'returned') throw new Refusal(409, 'This return has already been resupplied');
  const { supplierId, suppliedBy, returnList, totalAmount, amount } = returned;
  const items = movesOf(returnList, facilityId);
  const supply: Supply = {
    ...headingOf(place, act),
    id: newId(),
    description: `Resupply of returned goods from ${suppliedBy}`,
    supplierId,
    suppliedBy,
    facilityId,
    totalAmount,
    amount,
    orderList: returnList,
    originalOrderList: returnList,
    paymentType: 'none',
    status: 'resupplied',
    deliveryHistory: [deliveryOf(items, act)],
    outstandingItems: {},
  };
  moveStock(place, items, { ...act, type: 'resupplied', recordId: supply.id });
  place.supplies.set(supply.id, supply);
  returned.status = 'resupplied';
  notify(place, 'resupply', supply, supply.totalAmount, act);
  return supply;
}
