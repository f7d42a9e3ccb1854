/*
 * Prints one stock transfer, exports it as PDF or writes it as a CSV row, all through the shared
 * facility service. Paper and PDF use the same page from generateTransferHTML and differ only in
 * the title passed in. That page shows the status, both facilities, the product, a timeline and
 * the notes. Details that are not set are left off the page, whereas the CSV row keeps its columns
 * and puts a dash in most of the empty ones.
 */
import {
  getDisplayQuantity,
  initiatorOf,
  type StockTransfer,
  type TransferEvent,
  timelineOf,
} from '@/domain/facilities/stockTransfer';
import { cards, details, heading } from '@/utils/documents/documentBlocks';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import { type MoneyOptions, moneyWriter } from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDateTime } from '@/utils/values/dates';
import { facilityPrintExportService } from './facilityPrintExportService';
import { getStatusColor, statusBadge, transferPage } from './transferPage';

type Given = StockTransfer | null | undefined;
type Options = PrintExportOptions & MoneyOptions;

/**
 * The caller chooses the title, while the heading on the page stays the same for print and PDF.
 */
function generateTransferHTML(transfer: StockTransfer, title: string, options: Options): string {
  // An empty batch number and a wholesale price of 0 both count as not given, and their lines are
  // left out of the details below. Empty notes drop their heading along with the box.
  const { id, status, batchNumber, wholesalePrice, notes } = transfer;
  return transferPage({
    title,
    orientation: 'portrait',
    business: options,
    heading: 'Stock Transfer Details',
    body: [
      html`<div class="center" style="margin-bottom:16px">${statusBadge(status, status.toUpperCase())}<p>Transfer ID: ${id}</p></div>`,
      cards([
        { label: 'FROM FACILITY', value: transfer.fromFacilityName, note: idLine(transfer.fromFacilityId) },
        { label: 'TO FACILITY', value: transfer.toFacilityName, note: idLine(transfer.toFacilityId) },
      ]),
      heading('Product Details'),
      details([
        { label: 'Product Name:', value: transfer.productName },
        { label: 'Quantity:', value: getDisplayQuantity(transfer, 'pieces'), color: INK.blue },
        batchNumber !== '' && { label: 'Batch Number:', value: batchNumber },
        wholesalePrice !== 0 && { label: 'Wholesale Price:', value: moneyWriter(options)(wholesalePrice) },
      ]),
      heading('Timeline'),
      timelineOf(transfer).map(timelineEntry),
      notes && [heading('Notes'), notesBox(notes)],
    ],
  });
}

/**
 * Used as the note of a facility card, below the name, so two facilities with the same name can
 * still be told apart.
 */
const idLine = (id: string) => html`<span class="contact">ID: ${id}</span>`;

const notesBox = (notes: string) =>
  html`<p style="padding:12px;border-radius:6px;background:${BADGES.amber.bg};color:${BADGES.amber.color}">${notes}</p>`;

/**
 * The dot takes its colour from the event's own status, not from the transfer's. An event without
 * a readable time shows N/A, and one without a person has no 'By' line.
 */
function timelineEntry({ title, status, at, by }: TransferEvent) {
  return html`<div style="display:flex;gap:8px;margin-bottom:8px">
<span style="width:12px;height:12px;margin-top:2px;border-radius:6px;background:${getStatusColor(status)}"></span>
<div><p class="bold">${title}</p><p>${formatDateTime(at) || 'N/A'}</p>${by && html`<p>By: ${by}</p>`}</div>
</div>`;
}

export function printSingleTransfer(transfer: Given, options: Options): Promise<boolean> {
  return facilityPrintExportService.printDocument({
    source: transfer,
    // The builder only runs with a transfer in hand, so it can read the id without a check.
    page: (transfer) => generateTransferHTML(transfer, `Transfer Details - ${transfer.id}`, options),
    empty: 'No transfer to print',
    failure: 'Failed to print transfer',
    showToast: options.showToast,
  });
}

export function exportSingleTransferToPDF(transfer: Given, options: Options): Promise<boolean> {
  // Cuts the ISO time down to whole seconds and replaces the colons, which some file systems do
  // not allow in names. 2026-03-01T09:05:07.123Z becomes 2026-03-01T09-05-07, which is UTC and not
  // local time.
  const moment = new Date().toISOString().slice(0, 19).replaceAll(':', '-');
  // The file name is put together before the service sees the source, so the id is read with ?. to
  // keep a missing transfer from throwing here.
  return facilityPrintExportService.exportPDF({
    source: transfer,
    // This title joins its words with an underscore, unlike the one for print. The file name is
    // given separately and also carries the moment, so a later export of the same transfer gets
    // another name.
    page: (transfer) => generateTransferHTML(transfer, `Transfer_${transfer.id}`, options),
    filename: `transfer_${transfer?.id}_${moment}`,
    title: 'Export Transfer PDF',
    empty: 'No transfer to export',
    failure: 'Failed to export PDF',
    showToast: options.showToast,
  });
}

export function exportSingleTransferToCSV(
  transfer: Given,
  options: CsvOptions & MoneyOptions,
): Promise<boolean> {
  return facilityPrintExportService.exportDocument({
    source: transfer,
    // Makes a single row whose keys are the column names, in this order. Empty optional values
    // become '-' so that the columns stay the same from one transfer to the next, and a wholesale
    // price of 0 counts as empty here too. The quantity comes from the same getDisplayQuantity
    // call as on the page, so both show the same text.
    rows: (transfer) => [
      {
        'Transfer ID': transfer.id,
        Status: transfer.status,
        'Created Date': formatDateTime(transfer.createdAt),
        'Completed Date': formatDateTime(transfer.completedAt) || '-',
        'From Facility ID': transfer.fromFacilityId,
        'From Facility Name': transfer.fromFacilityName,
        'To Facility ID': transfer.toFacilityId,
        'To Facility Name': transfer.toFacilityName,
        'Product Name': transfer.productName,
        Quantity: getDisplayQuantity(transfer, 'pieces'),
        'Batch Number': transfer.batchNumber || '-',
        'Wholesale Price': transfer.wholesalePrice ? moneyWriter(options)(transfer.wholesalePrice) : '-',
        'Initiated By': initiatorOf(transfer),
        'Approved By': transfer.approvedByName || '-',
        Notes: transfer.notes || '-',
      },
    ],
    filename: options.filename || `transfer_${transfer?.id}`,
    empty: 'No transfer to export',
    failure: 'Failed to export transfer',
    showToast: options.showToast,
  });
}
