import { printExportService } from '@/documents/printExportService';
import type { CreditNote, CreditNoteSummary } from '@/domain/suppliers/creditNote';
import { badge, cards, table } from '@/utils/documents/documentBlocks';
import { documentPage } from '@/utils/documents/documentPage';
import { INK } from '@/utils/documents/documentStyles';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import type { CsvOptions, PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate, readDay } from '@/utils/values/dates';
import { CREDIT_NOTE_STATUS_COLORS } from './creditNoteColors';

/** One credit note in the printed list, as prepared by the screen. */
export interface CreditNotePrintRow {
  '#'?: number;
  noteNumber?: string;
  supplierName?: string;
  totalAmount?: number | string;
  availableBalance?: number | string;
  usedAmount?: number | string;
  status?: string;
  /** The dates as displayed. */
  createdDate?: string;
  expiryDate?: string;
}

/** Written before each amount in the file. */
export interface CreditNoteCsvOptions extends CsvOptions {
  currency: string | undefined;
}

export function generateCreditNotesHTML(
  rows: readonly CreditNotePrintRow[],
  summary: CreditNoteSummary | null | undefined,
  title: string,
  options: PrintExportOptions & MoneyOptions,
): string {
  const money = moneyWriter(options);
  return documentPage({
    title,
    orientation: options.orientation ?? 'landscape',
    business: options,
    heading: title,
    meta: [generatedLine(), reportIdLine()],
    body: [
      summary &&
        cards([
          { label: 'Total Notes', value: summary.totalNotes },
          { label: 'Available', value: money(summary.totalAvailable), color: INK.green },
          { label: 'Used', value: money(summary.totalUsed), color: INK.amber },
          { label: 'Active', value: summary.activeNotes },
        ]),
      table({
        rows,
        numbered: false,
        columns: [
          { head: '#', cell: (row) => row['#'], align: 'center', width: 4 },
          { head: 'Note Number', cell: (row) => row.noteNumber, width: 13 },
          { head: 'Supplier', cell: (row) => row.supplierName },
          { head: 'Total Amount', cell: (row) => money(row.totalAmount), align: 'right' },
          { head: 'Available', cell: (row) => money(row.availableBalance), align: 'right' },
          { head: 'Used', cell: (row) => money(row.usedAmount), align: 'right' },
          { head: 'Status', cell: (row) => statusBadge(row.status), align: 'center' },
          { head: 'Created Date', cell: (row) => row.createdDate, align: 'center' },
          { head: 'Expiry Date', cell: (row) => row.expiryDate || 'Never', align: 'center' },
        ],
      }),
    ],
    footer: `Total Notes: ${rows.length}`,
  });
}

const statusBadge = (status = '') => badge(status.toUpperCase(), CREDIT_NOTE_STATUS_COLORS.get(status));

export function printCreditNotes(
  rows: readonly CreditNotePrintRow[] | null | undefined,
  summary: CreditNoteSummary | null | undefined,
  title: string,
  options: PrintExportOptions & MoneyOptions,
): Promise<boolean> {
  return printExportService.printDocument({
    source: rows,
    page: (rows) => generateCreditNotesHTML(rows, summary, title, options),
    empty: 'No credit notes to print',
    failure: 'Failed to print credit notes',
    showToast: options.showToast,
  });
}

export function exportCreditNotesToCSV(
  notes: readonly CreditNote[] | null | undefined,
  options: CreditNoteCsvOptions,
): Promise<boolean> {
  const money = moneyWriter({ currency: options.currency });
  return printExportService.exportDocument({
    source: notes,
    rows: (notes) =>
      notes.map((note) => ({
        'Note Number': note.noteNumber || 'N/A',
        Supplier: note.supplierName || 'N/A',
        'Total Amount': money(note.totalAmount),
        'Available Balance': money(note.availableBalance),
        'Used Amount': money(note.usedAmount),
        Status: note.status || 'N/A',
        'Created Date': formatDate(note.createdAt) || 'N/A',
        'Expiry Date': formatDate(readDay(note.expiryDate)) || 'Never',
        Description: note.description,
      })),
    filename: options.filename || 'credit_notes_export',
    empty: 'No credit notes to export',
    failure: 'Failed to export credit notes',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
