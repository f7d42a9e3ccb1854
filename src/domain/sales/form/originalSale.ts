import { type Customer, readCustomer } from '@/domain/customers/customer';
import type { Sale } from '../sale';

/** Nothing was paid for a sale on credit or a cancelled one, so nothing can be refunded. */
export function isRefundable({ status }: Sale): boolean {
  return status !== 'credit' && status !== 'cancelled';
}

/** The customer of a sale as far as the sale itself knows them; none for a walk-in. */
export function customerOfSale({ customerId, customerFName, customerLName }: Sale): Customer | null {
  return customerId ? readCustomer({ id: customerId, fName: customerFName, lName: customerLName }) : null;
}
