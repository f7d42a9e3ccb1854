import { listPage } from '../../http/lists';
import { type Body, found, oneOf, optionalNumber, requiredAmount, requiredText } from '../../http/refusal';
import { at, LEADERS, OFFICE, route } from '../../http/router';
import { fullName } from '../../ledgers';
import {
  addCustomer,
  type CustomerInput,
  changeWallet,
  customerOf,
  customerView,
  walletOf,
} from './customers';

export const customerRoutes = [
  route('GET', at('/customers'), ({ place, query }) =>
    listPage(place.customers.values(), {
      query,
      search: (customer) => [fullName(customer), customer.phone, customer.address],
      sortBy: 'fName',
      show: (customer) => customerView(place, customer),
    }),
  ),

  route('POST', at('/customers'), ({ place, body, user }) => ({
    success: true,
    customerId: addCustomer(place, readCustomer(body), { by: user }).id,
    wallet_balance: 0,
  })),

  route('GET', at('/customers/find-by-phone'), ({ place, query }) => {
    const customer = [...place.customers.values()].find(({ phone }) => phone === query.get('phone')?.trim());
    return { success: true, customer: customerView(place, found(customer, 'Customer')) };
  }),

  route('GET', at('/customers/:id'), ({ place, params }) => {
    const customer = customerView(place, customerOf(place, params.id));
    return { success: true, customer, current_credit: customer.current_credit };
  }),

  route(
    'PUT',
    at('/customers/:id'),
    ({ place, params, body }) => {
      const customer = Object.assign(customerOf(place, params.id), readCustomer(body));
      return { success: true, customer: customerView(place, customer) };
    },
    OFFICE,
  ),

  // The customer's sales and debts are kept.
  route(
    'DELETE',
    at('/customers/:id'),
    ({ place, params }) => ({ success: place.customers.delete(customerOf(place, params.id).id) }),
    LEADERS,
  ),

  route('GET', at('/customers/:id/wallet'), ({ place, params }) => {
    const customer = customerView(place, customerOf(place, params.id));
    return { success: true, wallet_balance: customer.wallet_balance, customer };
  }),

  route(
    'PATCH',
    at('/customers/:id/wallet'),
    ({ place, params, body, user }) => {
      const customer = customerOf(place, params.id);
      const direction = oneOf(body, 'operation', ['add', 'subtract']) === 'add' ? 1 : -1;
      changeWallet(place, customer, direction * requiredAmount(body, 'amount'), { by: user });
      return { success: true, newBalance: walletOf(place, customer) };
    },
    OFFICE,
  ),
];

const readCustomer = (body: Body): CustomerInput => ({
  fName: requiredText(body, 'fName', 'First name'),
  lName: requiredText(body, 'lName', 'Last name'),
  phone: requiredText(body, 'phone', 'Phone'),
  address: requiredText(body, 'address', 'Address'),
  credit_limit: optionalNumber(body, 'credit_limit', 'Credit limit') ?? 0,
});
