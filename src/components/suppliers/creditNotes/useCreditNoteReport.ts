import { creditNoteCsvRow } from '@/documents/suppliers/supplierRows';
import type { CreditNote, CreditNoteTransaction } from '@/domain/suppliers/creditNote';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';

/** Prints and exports a note, with the page of its history that is loaded. */
export function useCreditNoteReport(note: CreditNote, transactions: CreditNoteTransaction[]) {
  const { printCreditNoteDetail, exportToCSV, exportCreditNoteTransactionsToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { noteNumber } = note;
  return {
    handlePrint: () =>
      sendWithAlert(
        () =>
          printCreditNoteDetail(note, transactions, `Credit Note - ${noteNumber}`, {
            ...letterhead,
            orientation: 'portrait',
          }),
        { failure: 'Failed to print credit note' },
      ),
    handleExportDetails: () =>
      sendWithAlert(
        () => exportToCSV([creditNoteCsvRow(note)], { filename: `credit_note_${noteNumber}_details` }),
        {
          success: 'Credit note details exported successfully',
          failure: 'Failed to export details',
        },
      ),
    handleExportTransactions: () =>
      sendWithAlert(() => exportCreditNoteTransactionsToCSV(transactions, noteNumber, { currency }), {
        success: 'Transactions exported successfully',
        failure: 'Failed to export transactions',
      }),
  };
}
