import { type Customer, readCustomer } from '@/domain/customers/customer';
import { exceeds } from '@/utils/values/money';
import type { Sale } from '../sale';
import { getPaidAmount, isCancelled } from '../saleFigures';
import type { SaleEntries, SaleSetting } from './saleEntries';
import { saleTotals } from './saleTotals';

/** Nothing was paid for a sale on credit or a cancelled one, so nothing can be refunded. */
export function isRefundable(sale: Sale): boolean {
  return sale.status.toLowerCase() !== 'credit' && !isCancelled(sale);
}

/**
 * Said of a refund that pays out more than the sale has brought in, or isn't the sale's first. It may still be meant.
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
  const isTooMuch = exceeds(saleTotals(entries, tax).total + refunded, paid);
  const parts = [
    isTooMuch && `Refund exceeds what was paid: ${formatCurrency(paid)}`,
    refunded > 0 && `${formatCurrency(refunded)} has been refunded before`,
  ].filter(Boolean);
  return parts.join(', of which ') || undefined;
}

/** The customer of a sale as far as the sale itself knows them; none for a walk-in. */
export function customerOfSale({ customerId, customerFName, customerLName }: Sale): Customer | null {
  return customerId ? readCustomer({ id: customerId, fName: customerFName, lName: customerLName }) : null;
}
