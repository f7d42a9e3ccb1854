import { printExportService } from '@/documents/printExportService';
import {
  type CreditNote,
  type CreditNoteTransaction,
  creditNoteTransactionLabel,
  creditNoteUsage,
} from '@/domain/suppliers/creditNote';
import { badge, details, heading, paragraph, progressBar, table } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage } from '@/utils/documents/documentPage';
import { BADGES, INK } from '@/utils/documents/documentStyles';
import { generatedLine, type MoneyOptions, moneyWriter, reportIdLine } from '@/utils/documents/documentTexts';
import { html } from '@/utils/documents/html';
import type { PrintExportOptions } from '@/utils/documents/printExport';
import { formatDate, formatDateTime, readDay } from '@/utils/values/dates';
import { percentText } from '@/utils/values/numbers';
import { CREDIT_NOTE_STATUS_COLORS } from './creditNoteColors';
import type { CreditNoteCsvOptions } from './creditNoteList';

const TRANSACTION_COLORS = new Map([
  ['creation', BADGES.blue],
  ['application', BADGES.green],
  ['adjustment', BADGES.amber],
  ['refund', BADGES.pink],
]);

export function generateCreditNoteDetailHTML(
  note: CreditNote,
  transactions: readonly CreditNoteTransaction[],
  title: string,
  options: PrintExportOptions & MoneyOptions,
): string {
  const money = moneyWriter(options);
  return documentPage({
    title,
    orientation: options.orientation ?? 'landscape',
    business: options,
    contact: contactLines(options),
    heading: 'Credit Note Details',
    meta: [generatedLine(), reportIdLine()],
    body: [
      heading('Credit Note Information'),
      details([
        { label: 'Note Number', value: note.noteNumber || 'N/A' },
        { label: 'Supplier', value: note.supplierName || 'N/A' },
        { label: 'Return ID', value: note.returnId || 'N/A' },
        { label: 'Status', value: statusBadge(note.status) },
      ]),
      heading('Amount Details'),
      details([
        { label: 'Total Amount', value: money(note.totalAmount), large: true },
        { label: 'Available Balance', value: money(note.availableBalance), color: INK.green },
        { label: 'Used Amount', value: money(note.usedAmount), color: INK.amber },
        { label: 'Original Amount', value: money(note.originalAmount || note.totalAmount) },
      ]),
      usageBar(Math.min(creditNoteUsage(note), 100)),
      heading('Date Information'),
      details([
        { label: 'Created Date', value: formatDate(note.createdAt) || 'N/A' },
        { label: 'Last Updated', value: formatDate(note.updatedAt) || 'N/A' },
        { label: 'Expiry Date', value: formatDate(readDay(note.expiryDate)) || 'Never' },
      ]),
      note.description && [heading('Description'), paragraph(note.description)],
      transactions.length > 0 && history(transactions, money),
    ],
    footer: 'This is a computer-generated document.',
  });
}

/** Unknown statuses look like cancelled ones. */
function statusBadge(status: string) {
  const colors = CREDIT_NOTE_STATUS_COLORS.get(status) ?? CREDIT_NOTE_STATUS_COLORS.get('cancelled');
  return badge(status.toUpperCase(), colors);
}

function usageBar(percent: number) {
  return [html`<p class="right">${percentText(percent)} Used</p>`, progressBar(percent, INK.amber)];
}

function history(transactions: readonly CreditNoteTransaction[], money: (amount: unknown) => string) {
  return [
    heading(`Transaction History (${transactions.length})`),
    table({
      rows: transactions,
      numbered: false,
      columns: [
        { head: asWritten('Date'), cell: (entry) => formatDate(entry.createdAt) || 'N/A' },
        { head: asWritten('Type'), cell: typeBadge, width: 18 },
        { head: asWritten('Amount'), cell: (entry) => money(entry.amount), align: 'right' },
        {
          head: asWritten('Previous Balance'),
          cell: (entry) => money(entry.previousBalance),
          align: 'right',
        },
        { head: asWritten('New Balance'), cell: (entry) => money(entry.newBalance), align: 'right' },
        { head: asWritten('Description'), cell: (entry) => entry.description },
      ],
    }),
  ];
}

const typeBadge = ({ transactionType }: CreditNoteTransaction) =>
  badge(creditNoteTransactionLabel(transactionType), TRANSACTION_COLORS.get(transactionType));

/** A column header as written: tables show theirs in capitals otherwise. */
const asWritten = (head: string) => html`<span style="text-transform:none">${head}</span>`;

export function printCreditNoteDetail(
  note: CreditNote | null | undefined,
  transactions: readonly CreditNoteTransaction[],
  title: string,
  options: PrintExportOptions & MoneyOptions,
): Promise<boolean> {
  return printExportService.printDocument({
    source: note,
    page: (note) => generateCreditNoteDetailHTML(note, transactions, title, options),
    empty: 'No credit note data to print',
    failure: 'Failed to print credit note details',
    showToast: options.showToast,
  });
}

export function exportCreditNoteTransactionsToCSV(
  transactions: readonly CreditNoteTransaction[] | null | undefined,
  noteNumber: string,
  options: CreditNoteCsvOptions,
): Promise<boolean> {
  const money = moneyWriter({ currency: options.currency });
  return printExportService.exportDocument({
    source: transactions,
    rows: (transactions) =>
      transactions.map((entry) => ({
        'Transaction Type': creditNoteTransactionLabel(entry.transactionType),
        Amount: money(entry.amount),
        'Previous Balance': money(entry.previousBalance),
        'New Balance': money(entry.newBalance),
        'Supply ID': entry.supplyId || 'N/A',
        Description: entry.description,
        'Created By': entry.createdBy || 'System',
        Date: formatDateTime(entry.createdAt) || 'N/A',
      })),
    filename: options.filename || `credit_note_${noteNumber}_transactions`,
    empty: 'No transactions to export',
    failure: 'Failed to export transactions',
    coverage: options.coverage,
    showToast: options.showToast,
  });
}
