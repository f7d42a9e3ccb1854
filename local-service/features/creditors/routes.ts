import { asked, inPeriod, listPage } from '../../http/lists';
import { type Body, found, oneOf, optionalText, requiredAmount, requiredText } from '../../http/refusal';
import { at, CASHIERS, OFFICE, route } from '../../http/router';
import type { Place } from '../../world';
import { customerName } from '../accounts/bills';
import { customerOf } from '../customers/customers';
import { addManualCredit, deleteManualCredit, reportBulkPayment, reportPayment } from './credit';
import { byCustomer, type CreditRecord, creditRecord } from './creditViews';
import { debtsOf, owedBy, owedOf } from './debts';
import type { Debt } from './records';

export const creditorRoutes = [
  route('GET', at('/reports/credit-sales-services'), ({ place, query }) =>
    creditPage(matches(place, query), query),
  ),
  route('GET', at('/reports/aggregated-creditors'), ({ place, query }) =>
    creditPage(byCustomer(matches(place, query)), query),
  ),

  route(
    'PUT',
    at('/reports/update-payment'),
    ({ place, body }) => reportPayment(debtNamed(place, body), requiredAmount(body, 'newPaidAmount')),
    CASHIERS,
  ),

  route(
    'POST',
    at('/reports/bulk-payment'),
    ({ place, body }) => {
      const customerId = requiredText(body, 'customerId', 'The customer');
      const processedRecords = reportBulkPayment(place, customerId, requiredAmount(body, 'paymentAmount'));
      const remainingOutstanding = owedBy(place, customerId);
      return {
        success: true,
        message: 'Payment processed successfully',
        processedRecords,
        remainingOutstanding,
      };
    },
    CASHIERS,
  ),

  route('GET', at('/credits/adjustments'), ({ place, query }) => {
    const during = inPeriod(query);
    const data = debtsOf(place, query.get('customerId') || undefined).filter(
      (debt) => 'adjustmentType' in debt && during(debt.timeStamp),
    );
    return { success: true, data: data.reverse() };
  }),

  route(
    'POST',
    at('/credits/adjust'),
    ({ place, body, user }) => {
      oneOf(body, 'adjustmentType', ['add']);
      const input = {
        customerId: requiredText(body, 'customerId', 'The customer'),
        amount: requiredAmount(body, 'amount'),
        reason: optionalText(body, 'reason') ?? 'Manual credit',
        notes: optionalText(body, 'notes'),
        referenceNumber: optionalText(body, 'referenceNumber'),
      };
      return { success: true, data: addManualCredit(place, input, { by: user }) };
    },
    OFFICE,
  ),

  route(
    'DELETE',
    at('/credits/adjustments/:id'),
    ({ place, params, user }) =>
      deleteManualCredit(place, found(place.manualCredits.get(params.id), 'Adjustment'), { by: user }),
    OFFICE,
  ),

  route('GET', at('/credits/total-outstanding'), ({ place }) => ({
    success: true,
    data: { totalOutstanding: owedOf(debtsOf(place)) },
  })),

  route('GET', at('/customers/:id/outstanding'), ({ place, params, query }) => {
    const { salesAmount, servicesAmount } = boughtOnCredit(place, params.id, query);
    return { success: true, salesOutstanding: salesAmount, servicesOutstanding: servicesAmount };
  }),
  route('GET', at('/customers/:id/records'), ({ place, params, query }) => ({
    success: true,
    ...boughtOnCredit(place, params.id, query),
  })),
];

/** The debts that match the requested period and status, newest first. */
function matches(place: Place, query: URLSearchParams): CreditRecord[] {
  const during = inPeriod(query);
  return debtsOf(place)
    .map(creditRecord)
    .filter((record) => during(record.timeStamp) && asked(query, 'status', record.status))
    .reverse();
}

function creditPage(rows: (CreditRecord | ReturnType<typeof byCustomer>[number])[], query: URLSearchParams) {
  const { data, page, limit, total, totalPages } = listPage(rows, {
    query,
    search: (row) => [customerName(row)],
    sortBy: 'timeStamp',
    sortOrder: 'desc',
    sortValue: (row, key) =>
      'records' in row && key === 'timeStamp' ? row.lastTransactionDate : Reflect.get(row, key),
    show: (row) => row,
  });
  return { success: true, records: data, pagination: { page, limit, total, pages: totalPages } };
}

function debtNamed(place: Place, body: Body): Debt {
  const manual = place.tenant.subLocationId ? 'sub_location_manual_adjustment' : 'manual_adjustment';
  const type = oneOf(body, 'recordType', ['sale', 'service', manual]);
  const records =
    type === 'sale' ? place.sales : type === 'service' ? place.renderedServices : place.manualCredits;
  return found<Debt>(records.get(requiredText(body, 'recordId', 'The record')), 'Record');
}

function boughtOnCredit(place: Place, customerId: string, query: URLSearchParams) {
  const during = inPeriod(query);
  const debts = debtsOf(place, customerOf(place, customerId).id).filter((debt) => during(debt.timeStamp));
  const sales = debts.filter((debt) => 'salesList' in debt);
  const services = debts.filter((debt) => 'servicesList' in debt);
  return { sales, services, salesAmount: owedOf(sales), servicesAmount: owedOf(services) };
}
