import type { RenderedService } from '@/domain/services/renderedService';
import { customerNameOf, fullNameOf } from '@/domain/shared/people';
import { badge, cards, heading, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import {
  generatedLine,
  type MoneyOptions,
  moneyWriter,
  periodLine,
  reportIdLine,
  shortReference,
} from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { roundMoney, sumMoney } from '@/utils/values/money';
import { servicePrintExportService } from './servicePrintExportService';

type RenderedServicesOptions = PrintExportOptions & MoneyOptions & { startDate?: string; endDate?: string };

export function printRenderedServicesTable(
  rendered: readonly RenderedService[] | null | undefined,
  title: string,
  options: RenderedServicesOptions,
): Promise<boolean> {
  return servicePrintExportService.printDocument({
    source: rendered,
    page: (rendered) => renderedServicesPage(rendered, title, options),
    empty: 'No rendered services to print',
    failure: 'Failed to print rendered services table',
    showToast: options.showToast,
  });
}

function renderedServicesPage(
  rendered: readonly RenderedService[],
  title: string,
  options: RenderedServicesOptions,
) {
  const money = moneyWriter(options);
  const period = periodLine(options.startDate, options.endDate, ' to ');
  const amount = sumMoney(rendered, (record) => record.totalAmount);
  return documentPage({
    title,
    orientation: options.orientation ?? 'portrait',
    margin: 10,
    business: options,
    contact: contactLines(options),
    meta: [generatedLine(), reportIdLine('RND-')],
    body: [
      heading(title),
      period && html`<p style="margin-bottom:8px">${period}</p>`,
      cards([
        { label: 'Total Records', value: rendered.length },
        { label: 'Total Amount', value: money(amount) },
        { label: 'Average Amount', value: money(amount / rendered.length) },
      ]),
      table({
        rows: rendered,
        columns: [
          { head: 'Date', cell: (record) => formatDate(record.timeStamp) || 'N/A', align: 'center' },
          { head: 'ID', cell: (record) => shortReference(record.id) },
          { head: 'Customer', cell: customerNameOf },
          { head: 'Payment', cell: (record) => paymentText(record.paymentType) },
          { head: 'Amount', cell: (record) => money(record.totalAmount), align: 'right', bold: true },
          { head: 'Items', cell: (record) => record.servicesList.length, align: 'center' },
          { head: 'Status', cell: (record) => statusBadge(record.status), align: 'center' },
        ],
        total: { label: 'TOTAL:', span: 5, value: money(amount) },
      }),
    ],
    footer: 'Powered by Duroredo Rirez',
  });
}

/** "cash deposit" becomes "CASH". */
const paymentText = (type: string) => type.replace(' deposit', '').toUpperCase() || 'N/A';

const STATUS_COLORS = new Map([
  ['paid', BADGES.green],
  ['credit', BADGES.blue],
]);

const statusBadge = (status: string) =>
  badge(status || 'N/A', STATUS_COLORS.get(status) ?? { ...BADGES.amber, color: INK.amber });

export function exportRenderedServicesToCSV(
  rendered: readonly RenderedService[] | null | undefined,
  options: CsvOptions = {},
): Promise<boolean> {
  return servicePrintExportService.exportDocument({
    source: rendered,
    rows: (rendered) =>
      rendered.map((record) => ({
        'Service ID': record.id || 'N/A',
        Date: formatDate(record.timeStamp) || 'N/A',
        Customer: customerNameOf(record) || 'N/A',
        'Payment Type': record.paymentType || 'N/A',
        'Total Amount': roundMoney(record.totalAmount),
        'Items Count': record.servicesList.length,
        Status: record.status || 'N/A',
        'Outstanding Amount': roundMoney(record.outstandingAmount),
        'Created By': fullNameOf(record) || 'N/A',
        Description: record.description,
      })),
    filename: options.filename || 'rendered_services_export',
    empty: 'No rendered services to export',
    failure: 'Failed to export rendered services',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
