import { asked, inPeriod, listPage } from '../../http/lists';
import { found, Refusal } from '../../http/refusal';
import { atEnd, route } from '../../http/router';
import { sum, toCents } from '../../ledgers';
import type { Place } from '../../world';
import { type PaymentOrder, takePayment } from '../accounts/payments';
import type { User } from '../session/records';
import type { Sale, SaleLine } from './records';

export const saleRoutes = [
  route('GET', atEnd('/sales'), ({ place, query }) => {
    const during = inPeriod(query);
    const sales = [...place.sales.values()].filter(
      (sale) =>
        during(sale.timeStamp) &&
        asked(query, 'status', sale.status) &&
        asked(query, 'paymentType', sale.paymentType) &&
        asked(query, 'customerFName', sale.customerFName) &&
        asked(query, 'customerLName', sale.customerLName) &&
        sale.salesList.some((line) => asked(query, 'facilityId', line.facilityId)),
    );
    return listPage(sales, {
      query,
      search: (sale) => [
        sale.id,
        `${sale.customerFName} ${sale.customerLName}`,
        `${sale.fName} ${sale.lName}`,
        sale.description,
      ],
      sortBy: 'timeStamp',
      sortOrder: 'desc',
      show: (sale) => sale,
    });
  }),
];

export interface SaleOrder extends PaymentOrder {
  /** Taken from the first facility that holds enough when none is named. */
  lines: { productId: string; quantity: number; facilityId?: string }[];
}

/** Sells: the stock goes down, the money account up. */
export function recordSale(place: Place, seller: User, order: SaleOrder): Sale {
  const salesList = order.lines.map((line) => lineOf(place, line));
  const shelves = new Set(salesList.map(({ product, facilityId }) => `${product.id} ${facilityId}`));
  if (shelves.size < salesList.length)
    throw new Refusal(400, 'A product is listed twice for the same facility');
  const total = sum(salesList, (line) => line.product.amountSP);
  const about = salesList.map(({ product }) => `${product.quantity} × ${product.name}`).join(', ');
  const payment = takePayment(place, seller, total, order, about);
  for (const { product, facilityId } of salesList) {
    place.stock.post({
      productId: product.id,
      facilityId,
      type: 'sale',
      quantity: -product.quantity,
      at: payment.timeStamp,
      by: { fName: seller.fName, lName: seller.lName },
      recordId: payment.id,
    });
  }
  const sale: Sale = {
    ...payment,
    salesList,
    salesTaxAmount: 0,
    tax_config: { taxes: [], taxName: payment.tax_name, isEnabled: false },
    paidAmount: total - payment.outstandingAmount,
  };
  place.sales.set(sale.id, sale);
  return sale;
}

function lineOf(place: Place, { productId, quantity, facilityId }: SaleOrder['lines'][number]): SaleLine {
  const product = found(place.products.get(productId), 'Product');
  const facility = [...place.facilities.values()].find(
    ({ id }) => (facilityId ?? id) === id && place.stock.quantity(productId, id) >= quantity,
  );
  if (!facility) throw new Refusal(400, `Not enough stock of ${product.name}`);
  const { name, costPrice, sellingPrice, wholesalePrice } = product;
  return {
    product: {
      id: productId,
      name,
      quantity,
      costPrice,
      sellingPrice,
      wholesalePrice,
      amountCP: toCents(quantity * costPrice),
      amountSP: toCents(quantity * sellingPrice),
      amountWP: toCents(quantity * (wholesalePrice ?? 0)),
    },
    facilityId: facility.id,
    facilityName: facility.name,
  };
}
