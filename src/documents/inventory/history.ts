import type { InventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import { formatQuantity } from '@/domain/products/productStock';
import { colored, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { INK } from '@/utils/documents/documentStyles';
import { generatedLine, periodLine, reportIdLine } from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDateTime } from '@/utils/values/dates';
import { minus } from '@/utils/values/numbers';
import type { DateRange } from '@/utils/values/periods';
import { inventoryPrintExportService } from './inventoryPrintExportService';

type Given = readonly InventoryHistoryEntry[] | null | undefined;

/** One movement as a CSV row; the page shows the same values. */
const rowOf = (entry: InventoryHistoryEntry, index: number) => ({
  '#': index + 1,
  Date: formatDateTime(entry.createdAt),
  'Transaction Type': entry.transactionType,
  'Initiated By': entry.initiatedBy || '-',
  Opening: formatQuantity(entry, entry.openingQty ?? 0),
  Incoming: `+${formatQuantity(entry, entry.incomingQty)}`,
  Outgoing: minus(formatQuantity(entry, entry.outgoingQty)),
  Closing: formatQuantity(entry, entry.closingQty ?? 0),
  Insight: entry.description,
});

export function printInventoryHistory(
  productName: string,
  entries: Given,
  { startDate, endDate }: Partial<DateRange>,
  options: PrintExportOptions = {},
): Promise<boolean> {
  const period = periodLine(startDate, endDate, ' to ') || 'Period: All time';
  return inventoryPrintExportService.printDocument({
    source: entries,
    page: (entries) =>
      documentPage({
        title: `Inventory History - ${productName}`,
        orientation: 'landscape',
        margin: 10,
        business: options,
        contact: contactLines(options),
        heading: 'Inventory History',
        meta: [generatedLine(), reportIdLine('INVH-')],
        body: [
          html`<div class="center" style="margin-bottom:16px"><h2>${productName}</h2><p>${period}</p></div>`,
          table({
            rows: entries.map(rowOf),
            columns: [
              { head: 'Date & Time', cell: (row) => row.Date, width: 15 },
              { head: 'Transaction Type', cell: (row) => row['Transaction Type'], width: 12 },
              { head: 'Initiated By', cell: (row) => row['Initiated By'], width: 12 },
              { head: 'Opening', cell: (row) => row.Opening, align: 'right', width: 10 },
              {
                head: 'Incoming',
                cell: (row) => colored(row.Incoming, INK.green),
                align: 'right',
                width: 10,
              },
              { head: 'Outgoing', cell: (row) => colored(row.Outgoing, INK.red), align: 'right', width: 10 },
              { head: 'Closing', cell: (row) => row.Closing, align: 'right', width: 10, bold: true },
              { head: 'Insight', cell: (row) => row.Insight, width: 16 },
            ],
          }),
        ],
        footer: `Total Transactions: ${entries.length}`,
      }),
    empty: 'No history to print',
    failure: 'Failed to print inventory history',
    showToast: options.showToast,
  });
}

export function exportInventoryHistoryToCSV(
  entries: Given,
  productName: string,
  options: CsvOptions = {},
): Promise<boolean> {
  return inventoryPrintExportService.exportDocument({
    source: entries,
    rows: (entries) => entries.map(rowOf),
    filename: options.filename || `${productName}_history`,
    empty: 'No history to export',
    failure: 'Failed to export inventory history',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
