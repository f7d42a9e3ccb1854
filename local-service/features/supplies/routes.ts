import { asked, inPeriod, listPage } from '../../http/lists';
import { found, Refusal } from '../../http/refusal';
import { at, route } from '../../http/router';
import { newId } from '../../ids';
import { sum } from '../../ledgers';
import type { Place } from '../../world';
import { accountOf } from '../accounts/routes';
import type { User } from '../session/records';
import type { Supply, SupplyLine } from './records';

export const supplyRoutes = [
  route('GET', at('/get-supplies'), ({ place, query }) => {
    const during = inPeriod(query);
    const supplies = [...place.supplies.values()].filter(
      (supply) =>
        during(supply.timeStamp) &&
        asked(query, 'status', supply.status) &&
        asked(query, 'paymentType', supply.paymentType) &&
        asked(query, 'suppliedBy', supply.suppliedBy) &&
        asked(query, 'supplierId', supply.supplierId) &&
        asked(query, 'facilityId', supply.facilityId),
    );
    return listPage(supplies, {
      query,
      search: (supply) => [supply.id, supply.suppliedBy, supply.description],
      sortBy: 'timeStamp',
      sortOrder: 'desc',
      show: (supply) => supply,
    });
  }),
];

export interface SupplyOrder {
  supplierId: string;
  lines: { productId: string; quantity: number }[];
  at: Date;
}

/** Orders goods and pays them from the first bank account. */
export function orderSupply(place: Place, buyer: User, { supplierId, lines, at }: SupplyOrder): Supply {
  const supplier = found(place.suppliers.get(supplierId), 'Supplier');
  const orderList = lines.map((line) => lineOf(place, line));
  const totalAmount = sum(orderList, ({ product }) => product.quantity * product.costPrice);
  const account = accountOf(place, 'bank');
  if (place.money.balance(account.id) < totalAmount)
    throw new Refusal(400, `Not enough money in ${account.name}`);

  const { fName, lName } = buyer;
  const supply: Supply = {
    id: newId(),
    tenantId: place.tenant.id,
    subLocationId: place.tenant.subLocationId,
    description: `Order of ${lines.length} products from ${supplier.businessName}`,
    totalAmount,
    amount: totalAmount,
    fName,
    lName,
    timeStamp: at.toISOString(),
    supplierId,
    suppliedBy: supplier.businessName,
    orderList,
    originalOrderList: orderList,
    paymentType: 'bank withdrawal',
    accountId: account.id,
    accountNumber: account.accountNumber,
    status: 'not delivered',
    deliveryHistory: [],
    outstandingItems: Object.fromEntries(lines.map((line) => [line.productId, { baseUnits: line.quantity }])),
  };
  place.supplies.set(supply.id, supply);
  place.money.post({
    accountId: account.id,
    amount: -totalAmount,
    at: supply.timeStamp,
    by: { fName, lName },
    description: supply.description,
    recordId: supply.id,
  });
  return supply;
}

/** Takes the whole order into one facility. */
export function receiveSupply(
  place: Place,
  receiver: User,
  supply: Supply,
  facilityId: string,
  at: Date,
): void {
  const { fName, lName } = receiver;
  const deliveredAt = at.toISOString();
  const items = supply.orderList.map(({ product }) => ({
    productId: product.id,
    facilityId,
    quantity: product.quantity,
  }));
  for (const item of items) {
    place.stock.post({ ...item, type: 'supply', at: deliveredAt, by: { fName, lName }, recordId: supply.id });
  }
  supply.deliveryHistory.push({
    id: newId(),
    deliveredAt,
    deliveredBy: `${fName} ${lName}`,
    facilityId,
    items,
  });
  supply.status = 'delivered';
  supply.facilityId = facilityId;
  supply.outstandingItems = {};
}

function lineOf(place: Place, { productId, quantity }: SupplyOrder['lines'][number]): SupplyLine {
  const product = found(place.products.get(productId), 'Product');
  const { name, costPrice, sellingPrice, unitType, baseUnit, allowFractionalQuantity } = product;
  const { packagingUnit = 'carton', unitsPerPackaging = 1 } = product;
  const packaged = unitType === 'packaged' && unitsPerPackaging > 1;
  return {
    product: {
      id: productId,
      name,
      quantity,
      costPrice,
      sellingPrice,
      currentStock: place.stock.quantity(productId),
      displayQuantity: packaged ? quantity / unitsPerPackaging : quantity,
      displayUnit: packaged ? packagingUnit : baseUnit,
      packagingUnit,
      unitType,
      unitsPerPackaging,
      baseUnit,
      allowFractionalQuantity,
    },
  };
}
