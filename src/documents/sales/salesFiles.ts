import { getPaymentTypeDisplay } from '@/documents/shared/saleBadges';
import type { Sale } from '@/domain/sales/sale';
import { quantityOf, shownGoods } from '@/domain/sales/saleFigures';
import { customerNameOf, fullNameOf } from '@/domain/shared/people';
import { type MoneyOptions, moneyWriter } from '@/utils/documents/documentTexts';
import type { CsvOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { type Money, sumMoney } from '@/utils/values/money';
import { sumOf } from '@/utils/values/numbers';
import { salesPrintExportService } from './salesPrintExportService';

type Kind = 'sale' | 'return';
type FileOptions = CsvOptions & MoneyOptions;

/** The columns of sales and of returns, in groups that stay together in both files. */
function cellsOf(kind: Kind, record: Sale, money: Money) {
  const isSale = kind === 'sale';
  const id = record.id || 'N/A';
  const payment = getPaymentTypeDisplay(record.paymentType);
  return {
    ids: isSale ? { 'Sale ID': id } : { 'Return ID': id, 'Original Sale ID': record.salesId || 'N/A' },
    date: { Date: formatDate(record.timeStamp) },
    customer: { Customer: customerNameOf(record) || 'N/A' },
    staff: { [isSale ? 'Sales Person' : 'Processed By']: fullNameOf(record) || 'N/A' },
    total: { [isSale ? 'Total Amount' : 'Total Refunded']: money(record.totalAmount) },
    charges: { Discount: money(record.discount), Tax: money(record.salesTaxAmount) },
    payment: isSale
      ? { Status: record.status || 'N/A', 'Payment Type': payment }
      : { 'Refund Method': payment },
  };
}

function listRow(kind: Kind, record: Sale, money: Money) {
  const { ids, date, customer, staff, total, charges, payment } = cellsOf(kind, record, money);
  const counts = {
    'Items Count': record.salesList.length,
    'Total Pieces': sumOf(record.salesList, quantityOf),
  };
  const notes = { Description: record.description, Comment: record.comment };
  return { ...date, ...ids, ...customer, ...staff, ...total, ...charges, ...counts, ...payment, ...notes };
}

function sheetsOf(kind: Kind, record: Sale, money: Money) {
  const isSale = kind === 'sale';
  const { ids, date, customer, staff, total, charges, payment } = cellsOf(kind, record, money);
  const tax = record.is_tax_enabled ? record.salesTaxAmount : 0;
  // Rounded one by one, as they are written, so that they add up.
  const subtotal = sumMoney([record.totalAmount, record.discount, -tax], Number);
  const amounts = { Subtotal: money(subtotal), ...charges, ...total };
  const notes = { ...(isSale && { Description: record.description }), Comment: record.comment };
  const products = shownGoods(record).lines.map((line, index) => ({
    '#': index + 1,
    'Product Name': line.product.name || 'Unknown',
    Quantity: quantityOf(line),
    'Unit Price': money(line.product.sellingPrice),
    Total: money(line.lineTotal),
    ...(isSale && { Facility: line.facilityName || line.facilityId }),
  }));
  return [
    {
      sheetName: isSale ? 'Sale Summary' : 'Return Summary',
      data: [{ ...ids, ...customer, ...date, ...staff, ...payment, ...amounts, ...notes }],
    },
    { sheetName: 'Products', data: products },
  ];
}

const exportList = (kind: Kind) => (source: readonly Sale[] | null | undefined, options: FileOptions) =>
  salesPrintExportService.exportDocument({
    source,
    rows: (records) => records.map((record) => listRow(kind, record, moneyWriter(options))),
    filename: options.filename ?? `${kind}s_export`,
    empty: `No ${kind}s to export`,
    failure: `Failed to export ${kind}s`,
    coverage: options.coverage,
    showToast: options.showToast,
  });

const exportOne = (kind: Kind) => (source: Sale | null | undefined, options: FileOptions) =>
  salesPrintExportService.exportDocument({
    source,
    sheets: (record) => sheetsOf(kind, record, moneyWriter(options)),
    filename: options.filename ?? `${kind}_${source?.id || Date.now()}`,
    empty: `No ${kind} to export`,
    failure: `Failed to export ${kind} details`,
    showToast: options.showToast,
  });

export const exportSalesToCSV = exportList('sale');
export const exportReturnsToCSV = exportList('return');
export const exportSingleSaleToCSV = exportOne('sale');
export const exportSingleReturnToCSV = exportOne('return');
