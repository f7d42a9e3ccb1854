import { creditNoteCsvRow } from '@/documents/suppliers/supplierRows';
import type { CreditNote, CreditNoteTransaction } from '@/domain/suppliers/creditNote';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';

const WITHOUT_HISTORY = { data: [], total: 0, lacks: 'Without the history, which could not be loaded' };

/** Prints and exports a note with its history. */
export function useCreditNoteReport(note: CreditNote, history: PagedListState<CreditNoteTransaction>) {
  const { printCreditNoteDetail, exportToCSV, exportCreditNoteTransactionsToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { noteNumber } = note;
  return {
    handlePrint: () =>
      sendList(
        { readAll: (options) => history.readAll(options).catch(() => WITHOUT_HISTORY) },
        { form: 'paper', isAlert: true, success: '', failure: 'Failed to print credit note' },
        (transactions, options) =>
          printCreditNoteDetail(note, transactions, `Credit Note - ${noteNumber}`, {
            ...letterhead,
            ...options,
            orientation: 'portrait',
          }),
      ),
    handleExportDetails: () =>
      sendDocument(
        (options) =>
          exportToCSV([creditNoteCsvRow(note)], {
            ...options,
            filename: `credit_note_${noteNumber}_details`,
          }),
        {
          isAlert: true,
          success: 'Credit note details exported successfully',
          failure: 'Failed to export details',
        },
      ),
    handleExportTransactions: () =>
      sendList(
        history,
        { form: 'file', isAlert: true, success: 'Transactions exported successfully' },
        (transactions, options) =>
          exportCreditNoteTransactionsToCSV(transactions, noteNumber, { ...options, currency }),
      ),
  };
}
