import { type Customer, readCustomer } from '@/domain/customers/customer';
import { exceeds } from '@/utils/values/money';
import type { Sale } from '../sale';
import { getPaidAmount } from '../saleFigures';
import type { SaleEntries, SaleSetting } from './saleEntries';
import { saleTotals } from './saleTotals';

/** Nothing was paid for a sale on credit or a cancelled one, so nothing can be refunded. */
export function isRefundable({ status }: Sale): boolean {
  return status !== 'credit' && status !== 'cancelled';
}

/**
 * Said of a refund that pays out more than the sale has brought in. It may still be meant.
 *
 * @param refunded what earlier returns of the sale have paid back
 */
export function refundNotice(
  entries: SaleEntries,
  { tax, formatCurrency }: SaleSetting,
  refunded: number,
): string | undefined {
  if (!entries.originalSale) return undefined;
  const paid = getPaidAmount(entries.originalSale);
  if (!exceeds(saleTotals(entries, tax).total + refunded, paid)) return undefined;
  const earlier = refunded > 0 ? `, of which ${formatCurrency(refunded)} has been refunded before` : '';
  return `Refund exceeds what was paid: ${formatCurrency(paid)}${earlier}`;
}

/** The customer of a sale as far as the sale itself knows them; none for a walk-in. */
export function customerOfSale({ customerId, customerFName, customerLName }: Sale): Customer | null {
  return customerId ? readCustomer({ id: customerId, fName: customerFName, lName: customerLName }) : null;
}
