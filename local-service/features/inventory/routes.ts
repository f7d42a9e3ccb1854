import { inPeriod, listPage, newestFirst, periodOf } from '../../http/lists';
import { found } from '../../http/refusal';
import { at, route } from '../../http/router';
import { fullName, incoming, outgoing, sum } from '../../ledgers';
import type { Place } from '../../world';
import { activeProducts } from '../products/catalogue';
import { isLow } from '../products/productViews';
import type { Product } from '../products/records';

export const inventoryRoutes = [
  route('GET', at('/inventory'), ({ place, query }) => {
    const name = (query.get('productName') ?? '').trim().toLowerCase();
    const products = activeProducts(place).filter(
      (product) =>
        product.name.toLowerCase().includes(name) &&
        (query.get('lowStock') !== 'true' || isLow(place, product)),
    );
    const period = periodOf(query);
    return listPage(products, {
      query,
      search: (product) => [product.name],
      sortBy: 'productName',
      sortValue: (product, key) =>
        key === 'productName' ? product.name : Reflect.get(reportRow(place, product, period), key),
      show: (product) => reportRow(place, product, period),
    });
  }),

  route('GET', at('/inventory/product/:id'), ({ place, params, query }) => {
    const during = inPeriod(query);
    const history = historyOf(place, found(place.products.get(params.id), 'Product'));
    return newestFirst(
      history.filter((entry) => during(entry.createdAt)),
      query,
      'createdAt',
    );
  }),
];

const unitsOf = ({ unitType, unitsPerPackaging = 1, baseUnit, packagingUnit }: Product) => ({
  unitType,
  unitsPerPackaging,
  baseUnit,
  packagingUnit,
});

function reportRow(place: Place, product: Product, { from, until }: ReturnType<typeof periodOf>) {
  const entries = place.stock.of(product.id);
  const stockBefore = (moment: string) => sum(entries, (entry) => (entry.at < moment ? entry.quantity : 0));
  const within = entries.filter((entry) => entry.at >= from && entry.at < until);
  return {
    productId: product.id,
    productName: product.name,
    currentStock: place.stock.quantity(product.id),
    openingQty: stockBefore(from),
    closingQty: stockBefore(until),
    totalIncomingQty: sum(within, incoming),
    totalOutgoingQty: sum(within, outgoing),
    unitCostPrice: product.costPrice,
    unitSellingPrice: product.sellingPrice,
    unitWholesalePrice: product.wholesalePrice,
    ...unitsOf(product),
    lowStockThreshold: product.lowStockThreshold,
    allowFractionalQuantity: product.allowFractionalQuantity,
    lastUpdated: entries.at(-1)?.at ?? product.updatedAt,
  };
}

/** A product's ledger, oldest first, with the total stock before and after each entry. */
function historyOf(place: Place, product: Product) {
  let stock = 0;
  return place.stock.of(product.id).map((entry) => {
    const { id, type, by, facilityId } = entry;
    const transfer = place.transfers.get(entry.recordId ?? '');
    const openingQty = stock;
    stock = sum([stock, entry.quantity], Number);
    return {
      id,
      createdAt: entry.at,
      transactionType: type,
      facilityId,
      transferFromFacilityId: type === 'transfer_in' ? transfer?.fromFacilityId : undefined,
      transferToFacilityId: type === 'transfer_out' ? transfer?.toFacilityId : undefined,
      openingQty,
      incomingQty: incoming(entry),
      outgoingQty: outgoing(entry),
      closingQty: stock,
      initiatedBy: fullName(by),
      description: entry.description ?? type.charAt(0).toUpperCase() + type.slice(1).replace('_', ' '),
      ...unitsOf(product),
    };
  });
}
