import {
  type AggregatedCreditor,
  type CreditRecord,
  cleanCreditorData,
  creditStatus,
  isPendingPayment,
} from '@/domain/creditors/creditRecord';
import { payableBalance } from '@/domain/creditors/debtPayment';
import { type ManualAdjustment, raiseOf } from '@/domain/creditors/manualAdjustment';
import { readSale, type Sale } from '@/domain/sales/sale';
import { isCancelled, revenueOf } from '@/domain/sales/saleFigures';
import { formatDate } from '@/utils/values/dates';
import { exceeds, sumMoney } from '@/utils/values/money';
import { exact } from '@/utils/values/numbers';
import { amountOwed, creditFigures } from './creditFigures';
import type { Customer } from './customer';

/** A customer's sale or manual credit, in the format of a sale. */
export interface CustomerHistoryRecord extends Sale {
  sourceType: 'sale' | 'service' | 'manual';
  /** Its `source` in the list of debts. */
  creditorSource: 'sales' | 'sub_location_sales' | 'manual_adjustment';
  paidAmount: number;
  outstandingAmount: number;
  originalRecord: Sale | ManualAdjustment;
}

export type CustomerCreditStats = ReturnType<typeof getCreditStats>;

export function mapSaleToHistoryRecord(sale: Sale): CustomerHistoryRecord {
  const isOwed = sale.status === 'credit' || sale.status === 'partial';
  const outstandingAmount =
    sale.outstandingAmount ?? (isOwed ? exact(sale.totalAmount - (sale.paidAmount ?? 0)) : 0);
  return {
    ...sale,
    sourceType: 'sale',
    creditorSource: sale.subLocationId ? 'sub_location_sales' : 'sales',
    outstandingAmount,
    paidAmount: sale.paidAmount ?? sale.totalAmount - outstandingAmount,
    status: sale.status || 'credit',
    paymentType: sale.paymentType || 'cash deposit',
    originalRecord: sale,
  };
}

export function mapAdjustmentToHistoryRecord(
  adjustment: ManualAdjustment,
  customer: Customer,
): CustomerHistoryRecord {
  const { id, subLocationId, notes, createdAt, timeStamp } = adjustment;
  // The difference of two balances has rounding errors, which are neither a debt nor a payment.
  const totalAmount = adjustment.adjustmentType === 'subtract' ? 0 : exact(raiseOf(adjustment));
  const unpaid = adjustment.isReconciled ? 0 : Math.max(0, exact(totalAmount - (adjustment.paidAmount ?? 0)));
  const outstandingAmount = adjustment.outstandingAmount ?? unpaid;
  const paidAmount = Math.max(0, totalAmount - outstandingAmount);
  return {
    ...readSale({ id, subLocationId, totalAmount }),
    sourceType: 'manual',
    creditorSource: 'manual_adjustment',
    customerFName: customer.fName,
    customerLName: customer.lName,
    fName: adjustment.adjustedBy,
    outstandingAmount,
    paidAmount,
    status: creditStatus(paidAmount, outstandingAmount),
    paymentType: 'manual',
    description: adjustment.reason || notes || 'Manual adjustment',
    comment: notes,
    createdAt: createdAt || timeStamp,
    timeStamp: timeStamp || createdAt,
    originalRecord: adjustment,
  };
}

/** The sales, then the adjustments. */
export function joinRecords(
  sales: readonly Sale[],
  adjustments: readonly ManualAdjustment[],
  customer: Customer,
) {
  return [
    ...sales.map(mapSaleToHistoryRecord),
    ...adjustments.map((adjustment) => mapAdjustmentToHistoryRecord(adjustment, customer)),
  ];
}

/** When a record was made, as text. */
export const recordMoment = ({ timeStamp, createdAt }: Sale) => timeStamp || createdAt;

export const formatRecordDate = (text: string) => formatDate(text) || 'N/A';

export const taxLabel = ({ tax_name }: Sale) => (tax_name ? `Tax (${tax_name})` : 'Tax');

function totalOf(sales: readonly Sale[], ...statuses: string[]): number {
  return sumMoney(sales, ({ status, totalAmount }) =>
    statuses.includes(status.toLowerCase()) ? totalAmount : 0,
  );
}

/** The figures of a period's sales alone, for the documents. */
export function getSalesStats(customer: Customer, sales: readonly Sale[]) {
  return {
    creditLimit: customer.credit_limit,
    currentCredit: amountOwed(customer, 'currentOnly'),
    walletBalance: customer.wallet_balance,
    totalCreditSales: totalOf(sales, 'credit'),
    totalPaidSales: totalOf(sales, 'paid'),
    totalSalesAmount: revenueOf(sales),
    salesCount: sales.length,
  };
}

/** The figures of a period's sales and manual credit. */
export function getCreditStats(customer: Customer, records: readonly CustomerHistoryRecord[]) {
  const { used, available } = creditFigures(customer);
  const sales = records.filter(({ sourceType }) => sourceType === 'sale');
  return {
    ...getSalesStats(customer, records),
    currentCredit: used,
    availableCredit: available,
    totalCreditSales: totalOf(sales, 'credit', 'partial'),
  };
}

/** Whether the list offers to pay a record. A split payment with a part on credit is "paid" from the start. */
export function isPayable({ outstandingAmount, status }: CustomerHistoryRecord): boolean {
  return exceeds(outstandingAmount, 0) && ['credit', 'partial', 'paid', 'pending payment'].includes(status);
}

/** A record in the format that a payment needs; null if nothing is outstanding. */
export function toCreditRecord(record: CustomerHistoryRecord, customer: Customer): CreditRecord | null {
  if (!exceeds(record.outstandingAmount, 0)) return null;
  return cleanCreditorData({
    ...record,
    source: record.creditorSource,
    customerId: customer.id,
    items: record.salesList,
    tax: record.salesTaxAmount,
    timeStamp: recordMoment(record),
    splitPayments: [],
  });
}

/**
 * What one payment can settle of all of a customer's records; null if nothing is left.
 *
 * @param services debts for services, which aren't in `records`
 */
export function wholeBalance(
  records: readonly CustomerHistoryRecord[],
  customer: Customer,
  services: readonly CreditRecord[] = [],
): AggregatedCreditor | null {
  const booked = records.filter((record) => !isCancelled(record) && !isPendingPayment(record));
  const open = [...booked.flatMap((record) => toCreditRecord(record, customer) ?? []), ...services];
  // Settled records count in both totals.
  const all = [...booked, ...services];
  return payableBalance({
    id: customer.id,
    customerId: customer.id,
    customerFName: customer.fName,
    customerLName: customer.lName,
    totalOutstanding: sumMoney(open, (record) => record.outstandingAmount),
    totalOriginalAmount: sumMoney(all, (record) => record.totalAmount),
    totalPaidAmount: sumMoney(all, (record) => record.paidAmount ?? 0),
    records: open,
    recordCount: open.length,
    lastTransactionDate: records[0]?.createdAt ?? '',
  });
}
