import { asked, inPeriod, listPage } from '../../http/lists';
import { found, oneOf, optionalText, requiredText } from '../../http/refusal';
import { at, atEnd, CASHIERS, route } from '../../http/router';
import { fullName } from '../../ledgers';
import { customerName, readBill } from '../accounts/bills';
import { confirmPayment, readPayment } from '../accounts/payments';
import { WITHDRAWAL_TYPES } from '../accounts/withdrawals';
import { customerOf } from '../customers/customers';
import { earningRecords, revenueOf } from '../finance/earnings';
import { readLines } from './basket';
import type { Sale, SalesReturn } from './records';
import { cancelSale, recordReturn, recordSale, saleOf } from './sales';

export const saleRoutes = [
  route('GET', atEnd('/sales'), ({ place, query }) => listSales([...place.sales.values()], query)),

  route('POST', at('/createSale'), ({ place, body, user }) => {
    const input = { ...readPayment(body, 'salesTaxAmount'), lines: readLines(body) };
    return { success: true, id: recordSale(place, input, { by: user }).id };
  }),

  route('GET', at('/sales/:id'), ({ place, params }) => saleOf(place, params.id)),

  route(
    'PUT',
    at('/sales/:id/status'),
    ({ place, params, body, user }) => {
      oneOf(body, 'status', ['paid']);
      confirmPayment(place, saleOf(place, params.id), { by: user });
    },
    CASHIERS,
  ),

  route(
    'PUT',
    at('/sales/:id/cancel'),
    ({ place, params, body, user }) =>
      cancelSale(place, saleOf(place, params.id), optionalText(body, 'reason'), { by: user }),
    CASHIERS,
  ),

  route('PUT', at('/sales/:id/comment'), ({ place, params, body }) => {
    saleOf(place, params.id).comment = optionalText(body, 'comment') ?? '';
  }),

  route('GET', at('/sales/customer/:customerId'), ({ place, params, query }) => {
    const { id } = customerOf(place, params.customerId);
    const sales = [...place.sales.values()].filter((sale) => sale.customerId === id);
    if (query.get('noPagination') === 'true' || !(query.has('page') || query.has('limit'))) {
      query.delete('page');
      query.set('limit', String(sales.length));
    }
    return listSales(sales, query);
  }),

  route('GET', atEnd('/sales-analysis'), ({ place, query }) => {
    const sales = earningRecords(place, query).filter((record) => 'salesList' in record);
    return { success: true, data: { totalSales: sales.length, totalRevenue: revenueOf(sales) } };
  }),

  route('POST', at('/salesReturn'), ({ place, body, user }) => {
    const input = {
      ...readBill(body, 'salesTaxAmount'),
      lines: readLines(body),
      salesId: requiredText(body, 'salesId', 'The original sale'),
      facilityId: optionalText(body, 'facilityId'),
      paymentType: oneOf(body, 'paymentType', WITHDRAWAL_TYPES),
    };
    return { success: true, id: recordReturn(place, input, { by: user }).id };
  }),

  route(
    'GET',
    [
      '/api/tenants/:tenantId/get/salesReturnsList',
      '/api/tenants/:tenantId/salesReturnsList/sub-location/:subLocationId',
    ],
    ({ place, query }) => listSales([...place.salesReturns.values()], query),
  ),

  route('GET', at('/salesReturns/:id'), ({ place, params }) =>
    found(place.salesReturns.get(params.id), 'Sales return'),
  ),
];

const FILTERS = ['status', 'paymentType', 'customerFName', 'customerLName'] as const;

function listSales(sales: (Sale | SalesReturn)[], query: URLSearchParams) {
  const during = inPeriod(query);
  const wanted = sales.filter(
    (sale) =>
      during(sale.timeStamp) &&
      FILTERS.every((name) => asked(query, name, sale[name])) &&
      sale.salesList.some((line) => asked(query, 'facilityId', line.facilityId)),
  );
  return listPage(wanted.reverse(), {
    query,
    search: (sale) => [sale.id, customerName(sale), fullName(sale), sale.description],
    sortBy: 'timeStamp',
    sortOrder: 'desc',
    show: (sale) => sale,
  });
}
