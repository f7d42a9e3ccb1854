import { type Customer, readCustomer } from '@/domain/customers/customer';
import { exceeds, sumMoney } from '@/utils/values/money';
import type { Sale } from '../sale';
import { getOutstandingAmount, getPaidAmount, isCancelled, isPendingSale } from '../saleFigures';
import type { SaleEntries, SaleSetting } from './saleEntries';
import { saleTotals } from './saleTotals';

const isUnpaidCredit = ({ status }: Sale) => status.toLowerCase() === 'credit';

/** Why a sale can't be returned: it wasn't paid. */
export function returnRefusal(sale: Sale): string | undefined {
  if (isUnpaidCredit(sale)) return 'Cannot return a credit sale. Please settle the outstanding amount first.';
  if (isPendingSale(sale)) return "Please confirm this sale's payment first.";
  return isCancelled(sale) ? 'This sale was cancelled.' : undefined;
}

/** Sales with a pending payment are shown, with the reason why they can't be returned yet. */
export const isOffered = (sale: Sale) => !isUnpaidCredit(sale) && !isCancelled(sale);

/** The reason if all sales that match a search are hidden. */
export const searchRefusal = (found: readonly Sale[]) =>
  found[0] && found.every(isUnpaidCredit) ? returnRefusal(found[0]) : undefined;

/** Tells users who look for a sale on credit why it isn't among the others. */
export const hiddenSalesNote = (hidden: readonly Sale[]) =>
  hidden.some(isUnpaidCredit) ? "Unpaid credit sales aren't listed." : '';

/** A warning if the refund exceeds what was paid, isn't the first, or if part of the sale is still owed. */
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

/** The customer of a sale, with only the data in the sale; null for a walk-in. */
export function customerOfSale({ customerId, customerFName, customerLName }: Sale): Customer | null {
  return customerId ? readCustomer({ id: customerId, fName: customerFName, lName: customerLName }) : null;
}
