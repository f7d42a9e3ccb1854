import { normalizeCreditor, paidOf } from '@/domain/creditors/creditDisplay';
import {
  type AggregatedCreditor,
  type CreditRecord,
  creditKindOf,
  isPendingPayment,
} from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import { banner, type Column, colored, paragraph, table } from '@/utils/documents/documentBlocks';
import { documentPage } from '@/utils/documents/documentPage';
import { INK } from '@/utils/documents/documentStyles';
import { moneyWriter, periodLine, reportIdLine } from '@/utils/documents/documentTexts';
import { type CsvOptions, withToday } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { type Money, roundMoney, sumMoney } from '@/utils/values/money';
import type { DateRange } from '@/utils/values/periods';
import {
  buildBusinessHeader,
  type CreditDocumentOptions,
  centredHeading,
  paymentMethodOf,
  type Sums,
  statusBadge,
  summaryCards,
  summaryFooter,
} from './creditFrame';
import { creditorPrintExportService } from './creditorPrintExportService';

type ListOptions = CreditDocumentOptions & Partial<DateRange>;

interface CreditList<Row> {
  idPrefix: string;
  countLabel: string;
  failure: string;
  /** Pending payments are listed, but not owed. The service's totals of a customer come without them. */
  isPending?: (row: Row) => boolean;
  sumsOf: (row: Row) => Sums;
  columns: (money: Money) => Column<Row>[];
}

const day = (moment: string) => formatDate(moment) || 'N/A';

function descriptionOf(record: CreditRecord): string {
  return record.description || (creditKindOf(record) === 'manual' ? record.reason || 'Manual' : '—');
}

const RECORDS: CreditList<CreditRecord> = {
  idPrefix: 'CR-',
  countLabel: 'Total Records',
  failure: 'Failed to print creditors list',
  isPending: isPendingPayment,
  sumsOf: (record) => ({
    totalOriginalAmount: record.totalAmount,
    totalPaidAmount: paidOf(record),
    totalOutstanding: record.outstandingAmount,
  }),
  columns: (money) => [
    { head: 'Customer', cell: customerNameOf },
    { head: 'Type', cell: (record) => normalizeCreditor(record).type },
    { head: 'Total', cell: (record) => money(record.totalAmount), align: 'right' },
    {
      head: 'Outstanding',
      cell: (record) => colored(money(record.outstandingAmount), INK.red),
      align: 'right',
      bold: true,
    },
    { head: 'Paid', cell: (record) => colored(money(paidOf(record)), INK.green), align: 'right' },
    { head: 'Status', cell: statusBadge, align: 'center' },
    { head: 'Description', cell: descriptionOf, width: 26 },
    { head: 'Payment Method', cell: paymentMethodOf },
    { head: 'Date', cell: (record) => day(record.timeStamp), align: 'center' },
  ],
};

const CUSTOMERS: CreditList<AggregatedCreditor> = {
  idPrefix: 'ACR-',
  countLabel: 'Total Customers',
  failure: 'Failed to print aggregated creditors list',
  sumsOf: (row) => row,
  columns: (money) => [
    { head: 'Customer', cell: customerNameOf },
    { head: 'Total Original', cell: (row) => money(row.totalOriginalAmount), align: 'right' },
    { head: 'Total Paid', cell: (row) => colored(money(row.totalPaidAmount), INK.green), align: 'right' },
    {
      head: 'Outstanding',
      cell: (row) => colored(money(row.totalOutstanding), INK.red),
      align: 'right',
      bold: true,
    },
    { head: 'Records', cell: (row) => row.recordCount, align: 'center' },
    { head: 'Last Transaction', cell: (row) => day(row.lastTransactionDate), align: 'center' },
  ],
};

function listPage<Row>(list: CreditList<Row>, rows: readonly Row[], title: string, options: ListOptions) {
  const money = moneyWriter(options);
  const owed = rows.filter((row) => !list.isPending?.(row));
  const total = (figure: keyof Sums) => sumMoney(owed, (row) => list.sumsOf(row)[figure]);
  const sums = {
    totalOriginalAmount: total('totalOriginalAmount'),
    totalPaidAmount: total('totalPaidAmount'),
    totalOutstanding: total('totalOutstanding'),
  };
  const count = { label: list.countLabel, value: rows.length };
  const period = periodLine(options.startDate, options.endDate, ' to ');
  return documentPage({
    title,
    orientation: 'landscape',
    margin: 8,
    ...buildBusinessHeader(options, reportIdLine(list.idPrefix)),
    body: [
      centredHeading(title),
      summaryCards(sums, count, money),
      period && banner(period),
      owed.length < rows.length && paragraph("Pending payments aren't in the totals."),
      table({ rows, columns: list.columns(money) }),
    ],
    footer: summaryFooter(sums, count, money),
  });
}

function printerOf<Row>(list: CreditList<Row>) {
  return (rows: readonly Row[] | null | undefined, title: string, options: ListOptions) =>
    creditorPrintExportService.printDocument({
      source: rows,
      page: (given) => listPage(list, given, title, options),
      empty: 'No creditors to print',
      failure: list.failure,
      showToast: options.showToast,
    });
}

export const printCreditorsList = printerOf(RECORDS);

export const printAggregatedCreditorsList = printerOf(CUSTOMERS);

export function exportCreditorsToCSV(
  records: readonly CreditRecord[] | null | undefined,
  options: CsvOptions = {},
) {
  return creditorPrintExportService.exportDocument({
    source: records,
    rows: (given) =>
      given.map((record, index) => ({
        '#': index + 1,
        Customer: customerNameOf(record),
        Type: normalizeCreditor(record).type,
        'Total Amount': roundMoney(record.totalAmount),
        'Outstanding Amount': roundMoney(record.outstandingAmount),
        'Paid Amount': roundMoney(paidOf(record)),
        Status: record.status,
        'Description/Reason': record.description || record.reason || 'Manual Credit Adjustment',
        'Payment Method': paymentMethodOf(record),
        Date: day(record.timeStamp),
        'Adjusted By': record.adjustedBy || '-',
        'Reference Number': record.referenceNumber || '-',
      })),
    filename: options.filename || withToday('creditors'),
    empty: 'No creditors to export',
    failure: 'Failed to export creditors',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}

export function exportAggregatedCreditorsToCSV(
  rows: readonly AggregatedCreditor[] | null | undefined,
  options: CsvOptions = {},
) {
  return creditorPrintExportService.exportDocument({
    source: rows,
    rows: (given) =>
      given.map((row, index) => ({
        '#': index + 1,
        'Customer Name': customerNameOf(row),
        'Total Original Amount': row.totalOriginalAmount,
        'Total Paid Amount': row.totalPaidAmount,
        'Total Outstanding': row.totalOutstanding,
        'Record Count': row.recordCount,
        'Last Transaction Date': day(row.lastTransactionDate),
      })),
    filename: options.filename || withToday('aggregated_creditors'),
    empty: 'No creditors to export',
    failure: 'Failed to export aggregated creditors',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
