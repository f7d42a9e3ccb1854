import { creditNoteCsvRow } from '@/documents/suppliers/supplierRows';
import type { CreditNote, CreditNoteTransaction } from '@/domain/suppliers/creditNote';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';

/** Prints and exports a note with its history. */
export function useCreditNoteReport(note: CreditNote, history: PagedListState<CreditNoteTransaction>) {
  const { printCreditNoteDetail, exportToCSV, exportCreditNoteTransactionsToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { noteNumber } = note;
  return {
    handlePrint: () =>
      sendList(history, 'paper', (transactions, coverage) =>
        sendWithAlert(
          () =>
            printCreditNoteDetail(note, transactions, `Credit Note - ${noteNumber}`, {
              ...letterhead,
              ...coverage,
              orientation: 'portrait',
            }),
          { failure: 'Failed to print credit note' },
        ),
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
      sendList(history, 'file', (transactions, coverage) =>
        sendWithAlert(
          () => exportCreditNoteTransactionsToCSV(transactions, noteNumber, { ...coverage, currency }),
          { success: 'Transactions exported successfully', failure: 'Failed to export transactions' },
        ),
      ),
  };
}
