import { getPaymentTypeDisplay, getStatusBadgeClass } from '@/documents/shared/saleBadges';
import type { Sale } from '@/domain/sales/sale';
import { revenueOf } from '@/domain/sales/saleFigures';
import { customerNameOf } from '@/domain/shared/people';
import { badge, type Column, cards, filterLine, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import {
  generatedLine,
  type MoneyOptions,
  moneyWriter,
  periodLine,
  reportIdLine,
} from '@/utils/documents/documentTexts';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';
import { salesPrintExportService } from './salesPrintExportService';

type Records = readonly Sale[] | null | undefined;

type ReportOptions = PrintExportOptions &
  MoneyOptions &
  Partial<Record<'startDate' | 'endDate' | 'customerFilter' | 'statusFilter' | 'facilityName', string>>;

const KINDS = {
  sales: { prefix: 'SAL-', accent: INK.blue, count: 'Total Sales', total: 'Total Revenue' },
  returns: { prefix: 'RET-', accent: INK.amber, count: 'Total Returns', total: 'Total Refunded' },
};

function statusBadge({ status }: Sale) {
  const colors = getStatusBadgeClass(status);
  return badge(status || 'N/A', colors === BADGES.grey ? undefined : colors);
}

function columnsOf(isSales: boolean, money: Money) {
  const columns: (Column<Sale> | false)[] = [
    { head: 'Date', cell: ({ timeStamp }) => formatDate(timeStamp) || 'N/A', align: 'center' },
    { head: isSales ? 'ID' : 'Return ID', cell: ({ id }) => id || 'N/A' },
    !isSales && { head: 'Original Sale', cell: ({ salesId }) => salesId || 'N/A' },
    { head: 'Customer', cell: customerNameOf },
    { head: 'Amount', cell: ({ totalAmount }) => money(totalAmount), align: 'right' },
    { head: 'Items', cell: ({ salesList }) => salesList.length, align: 'center' },
    isSales && { head: 'Status', cell: statusBadge, align: 'center' },
    {
      head: isSales ? 'Payment' : 'Refund Method',
      cell: ({ paymentType }) => badge(getPaymentTypeDisplay(paymentType)),
      align: 'center',
    },
  ];
  return columns.filter((column) => column !== false);
}

function printReport(kind: keyof typeof KINDS, source: Records, title: string, options: ReportOptions) {
  const texts = KINDS[kind];
  const money = moneyWriter(options);
  const { customerFilter, statusFilter, facilityName } = options;
  const page = (rows: readonly Sale[]) =>
    documentPage({
      title,
      orientation: 'landscape',
      margin: 10,
      accent: texts.accent,
      business: options,
      nameless: 'Business',
      contact: contactLines(options),
      meta: [generatedLine(), reportIdLine(texts.prefix)],
      body: [
        cards([
          { label: texts.count, value: rows.length },
          { label: texts.total, value: money(revenueOf(rows)) },
        ]),
        filterLine([
          customerFilter && `Customer: ${customerFilter}`,
          kind === 'sales' && statusFilter && `Status: ${statusFilter}`,
          periodLine(options.startDate, options.endDate, ' to '),
          facilityName && `Facility: ${facilityName}`,
        ]),
        table({ rows, columns: columnsOf(kind === 'sales', money) }),
      ],
      footer: `${texts.count}: ${rows.length} entries | ${texts.total}: ${money(revenueOf(rows))}`,
    });
  return salesPrintExportService.printDocument({
    source,
    page,
    empty: `No ${kind} to print`,
    failure: `Failed to print ${kind} table`,
    showToast: options.showToast,
  });
}

export const printSalesTable = (sales: Records, title: string, options: ReportOptions) =>
  printReport('sales', sales, title, options);

export const printReturnsTable = (returns: Records, title: string, options: ReportOptions) =>
  printReport('returns', returns, title, options);
