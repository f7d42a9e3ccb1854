import { type CreditRecord, cleanCreditorData, creditStatus } from '@/domain/creditors/creditRecord';
import { shownLines } from '@/domain/shared/shownLines';
import { exceeds, sumMoney } from '@/utils/values/money';
import { exact, sumOf } from '@/utils/values/numbers';
import { counted } from '@/utils/values/texts';
import type { Sale, SaleItem } from './sale';

/** In base units. The service may send negative quantities for returns. */
export const quantityOf = ({ product }: SaleItem) => Math.abs(product.quantity);

export const lineTotalOf = (line: SaleItem) => quantityOf(line) * line.product.sellingPrice;

/** The lines with their totals, and the subtotal, as they are shown. */
export const shownGoods = ({ salesList, salesTaxAmount: tax, discount, totalAmount: total }: Sale) =>
  shownLines(salesList, lineTotalOf, { tax, discount, total });

export type ShownItem = ReturnType<typeof shownGoods>['lines'][number];

export const isPendingSale = ({ status }: Sale) => status.toLowerCase() === 'pending payment';

export const isCancelled = ({ status }: Pick<Sale, 'status'>) => status.toLowerCase() === 'cancelled';

const isCreditSale = ({ status }: Sale) => ['credit', 'partial'].includes(status.toLowerCase());

export function getOutstandingAmount(sale: Sale): number {
  if (sale.outstandingAmount !== undefined) return sale.outstandingAmount;
  if (isPendingSale(sale)) return sale.totalAmount;
  return isCreditSale(sale) ? exact(sale.totalAmount - (sale.paidAmount ?? 0)) : 0;
}

/** A split payment is "paid" from the start, also with a part on credit. */
const isOwedSplit = (sale: Sale) =>
  sale.status.toLowerCase() === 'paid' && exceeds(getOutstandingAmount(sale), 0);

/** Whether a part was on credit and isn't paid yet. */
export const isOnCredit = (sale: Sale) => isOwedSplit(sale) || isCreditSale(sale);

export const getPaidAmount = (sale: Sale) =>
  sale.paidAmount ?? exact(sale.totalAmount - getOutstandingAmount(sale));

/** The status for receipts, which never say "paid" while a part is owed. */
export const receiptStatus = (sale: Sale) =>
  isOwedSplit(sale) ? creditStatus(getPaidAmount(sale), getOutstandingAmount(sale)) : sale.status;

/** The total of the sales, without cancelled ones. */
export function revenueOf(sales: readonly Sale[]): number {
  return sumMoney(sales, (sale) => (isCancelled(sale) ? 0 : sale.totalAmount));
}

/** The lines grouped by facility, in the order of the first line of each. */
export function facilityGroups(lines: readonly ShownItem[]) {
  const groups = new Map<string, ShownItem[]>();
  for (const line of lines) {
    const id = line.facilityId || 'unknown';
    groups.set(id, [...(groups.get(id) ?? []), line]);
  }
  return [...groups].map(([id, own]) => ({
    id,
    title: own[0]?.facilityName || id,
    lines: own,
    total: sumOf(own, ({ lineTotal }) => lineTotal),
  }));
}

/** "2 box (24 pcs)", "1 unit", "3 units". */
export function soldQuantityText(line: SaleItem): string {
  const quantity = quantityOf(line);
  const entered = line.product.displayQuantity || quantity;
  const unit = line.product.displayUnit || 'unit';
  if (entered !== quantity) return `${entered} ${unit} (${quantity} pcs)`;
  return counted(quantity, unit);
}

/** A sale on credit as a debt, for its payment. */
export function creditRecordOf(sale: Sale): CreditRecord {
  return cleanCreditorData({
    ...sale,
    source: sale.subLocationId ? 'sub_location_sales' : 'sales',
    items: JSON.stringify(sale.salesList),
    outstandingAmount: getOutstandingAmount(sale),
    paidAmount: getPaidAmount(sale),
    tax: sale.salesTaxAmount,
    paymentType: sale.paymentType || 'cash deposit',
    description: sale.description || `Sale ${sale.id} - outstanding payment`,
    splitPayments: [],
  });
}

/** A pending sale after its payment was confirmed. */
export const asPaid = (sale: Sale): Sale => ({
  ...sale,
  status: 'paid',
  paidAmount: sale.totalAmount,
  outstandingAmount: 0,
});

export const asCancelled = (sale: Sale, cancelReason: string): Sale => ({
  ...sale,
  status: 'cancelled',
  cancelReason,
  outstandingAmount: 0,
});
