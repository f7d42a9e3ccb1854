import { type Customer, readCustomer } from '@/domain/customers/customer';
import { exceeds, sumMoney } from '@/utils/values/money';
import type { Sale } from '../sale';
import { getOutstandingAmount, getPaidAmount, isCancelled, isPendingSale } from '../saleFigures';
import type { SaleEntries, SaleSetting } from './saleEntries';
import { saleTotals } from './saleTotals';

const isUnpaidCredit = ({ status }: Sale) => status.toLowerCase() === 'credit';

/** Why nothing can come back of a sale: nothing was paid for it. */
export function returnRefusal(sale: Sale): string | undefined {
  if (isUnpaidCredit(sale)) return 'Cannot return a credit sale. Please settle the outstanding amount first.';
  if (isPendingSale(sale)) return "Please confirm this sale's payment first.";
  return isCancelled(sale) ? 'This sale was cancelled.' : undefined;
}

/** Whether a search offers the sale. One whose payment is pending is there, and says why nothing can come back yet. */
export const isOffered = (sale: Sale) => !isUnpaidCredit(sale) && !isCancelled(sale);

/** Why a search offers none of all the sales that it has found. */
export const searchRefusal = (found: readonly Sale[]) =>
  found[0] && found.every(isUnpaidCredit) ? returnRefusal(found[0]) : undefined;

/**
 * Said of a refund that pays out more than the sale has brought in, or isn't the sale's first, and of what is still owed.
 * It may still be meant.
 */
export function refundNotice(entries: SaleEntries, { tax, formatCurrency }: SaleSetting): string | undefined {
  if (!entries.originalSale) return undefined;
  const { sale, returns } = entries.originalSale;
  const refunded = sumMoney(returns, ({ totalAmount }) => totalAmount);
  const [paid, owed] = [getPaidAmount(sale), getOutstandingAmount(sale)];
  const isTooMuch = exceeds(saleTotals(entries, tax).total + refunded, paid);
  const refund = [
    isTooMuch && `Refund exceeds what was paid: ${formatCurrency(paid)}`,
    refunded > 0 && `${formatCurrency(refunded)} has been refunded before`,
  ];
  const sentences = [
    refund.filter(Boolean).join(', of which '),
    exceeds(owed, 0) && `${formatCurrency(owed)} is still owed for this sale`,
  ];
  return sentences.filter(Boolean).join('. ') || undefined;
}

/** The customer of a sale as far as the sale itself knows them; none for a walk-in. */
export function customerOfSale({ customerId, customerFName, customerLName }: Sale): Customer | null {
  return customerId ? readCustomer({ id: customerId, fName: customerFName, lName: customerLName }) : null;
}
