import { listPage } from '../../http/lists';
import { at, route } from '../../http/router';
import { sum } from '../../ledgers';
import type { Place } from '../../world';
import type { Customer } from './records';

export const customerRoutes = [
  route('GET', at('/customers'), ({ place, query }) =>
    listPage(place.customers.values(), {
      query,
      search: (customer) => [`${customer.fName} ${customer.lName}`, customer.phone, customer.address],
      sortBy: 'fName',
      show: (customer) => withCredit(place, customer),
    }),
  ),
];

function withCredit(place: Place, customer: Customer) {
  const owed = owedBy(place, customer.id);
  const { id: tenantId, subLocationId } = place.tenant;
  return {
    ...customer,
    tenantId,
    subLocationId,
    current_credit: owed,
    available_credit: Math.max(0, customer.credit_limit - owed),
    wallet_balance: 0,
    salesHistory: [...place.sales.values()]
      .filter((sale) => sale.customerId === customer.id)
      .map(({ id, totalAmount, createdAt }) => ({ id, totalAmount, createdAt })),
  };
}

/** What a customer still has to pay for sales and services taken on credit. */
export function owedBy(place: Place, customerId: string): number {
  const records = [...place.sales.values(), ...place.renderedServices.values()];
  return sum(
    records.filter((record) => record.customerId === customerId),
    (record) => record.outstandingAmount,
  );
}
