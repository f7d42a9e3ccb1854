import {
  getDisplayQuantity,
  type StockTransfer,
  transferStatusLabel,
} from '@/domain/facilities/stockTransfer';
import { cards, filterLine, table } from '@/utils/documents/documentBlocks';
import { INK } from '@/utils/documents/documentStyles';
import { periodLine } from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate } from '@/utils/values/dates';
import { sumOf } from '@/utils/values/numbers';
import type { DateRange } from '@/utils/values/periods';
import { facilityPrintExportService } from './facilityPrintExportService';
import { statusBadge, transferPage } from './transferPage';

type Given = readonly StockTransfer[] | null | undefined;

interface TransfersOptions extends PrintExportOptions, Partial<DateRange> {
  /** The status by which the list is filtered. */
  statusFilter?: string;
}

function generateTransfersHTML(
  transfers: readonly StockTransfer[],
  title: string,
  options: TransfersOptions,
) {
  const { statusFilter, startDate, endDate } = options;
  const countOf = (wanted: string) => transfers.filter(({ status }) => status === wanted).length;
  return transferPage({
    title,
    orientation: 'landscape',
    margin: 10,
    business: options,
    heading: 'Stock Transfers Report',
    body: [
      cards([
        { label: 'Total Transfers', value: transfers.length },
        {
          label: 'Total Items Moved',
          value: sumOf(transfers, ({ quantity }) => quantity),
        },
        { label: 'Completed', value: countOf('completed'), color: INK.green },
        { label: 'Pending', value: countOf('pending'), color: INK.amber },
      ]),
      filterLine([statusFilter && `Status: ${statusFilter}`, periodLine(startDate, endDate, ' to ')]),
      table({
        rows: transfers,
        columns: [
          { head: 'ID', cell: ({ id }) => `${id.slice(0, 12)}...`, width: 12 },
          { head: 'From', cell: (transfer) => transfer.fromFacilityName, width: 15 },
          { head: 'To', cell: (transfer) => transfer.toFacilityName, width: 15 },
          { head: 'Product', cell: (transfer) => transfer.productName, width: 20 },
          {
            head: 'Qty',
            cell: (transfer) => getDisplayQuantity(transfer, 'pieces'),
            align: 'right',
            width: 10,
          },
          {
            head: 'Status',
            cell: ({ status }) => statusBadge(status, transferStatusLabel(status)),
            align: 'center',
            width: 13,
          },
          { head: 'Date', cell: (transfer) => formatDate(transfer.transferDate), align: 'center', width: 10 },
        ],
      }),
    ],
  });
}

export function printTransfersTable(
  transfers: Given,
  title: string,
  options: TransfersOptions = {},
): Promise<boolean> {
  return facilityPrintExportService.printDocument({
    source: transfers,
    page: (transfers) => generateTransfersHTML(transfers, title, options),
    empty: 'No transfers to print',
    failure: 'Failed to print transfers',
    showToast: options.showToast,
  });
}

export function exportTransfersToCSV(transfers: Given, options: CsvOptions = {}): Promise<boolean> {
  return facilityPrintExportService.exportDocument({
    source: transfers,
    rows: (transfers) =>
      transfers.map((transfer, index) => ({
        '#': index + 1,
        'Transfer ID': transfer.id,
        'From Facility': transfer.fromFacilityName,
        'To Facility': transfer.toFacilityName,
        Product: transfer.productName,
        Quantity: getDisplayQuantity(transfer, 'pieces'),
        Status: transfer.status,
        Date: formatDate(transfer.transferDate),
        'Batch Number': transfer.batchNumber || '-',
        Notes: transfer.notes || '-',
      })),
    filename: options.filename || 'transfers_export',
    empty: 'No transfers to export',
    failure: 'Failed to export transfers',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
