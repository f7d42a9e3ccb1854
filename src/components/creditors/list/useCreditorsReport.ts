import type { CreditLists } from '@/hooks/creditors/useCreditLists';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSignedIn } from '@/hooks/session/useSignedIn';

/** Sends the page on screen out of the app. Each action settles when its dialog has closed. */
export function useCreditorsReport({ view, records, groups, shown }: CreditLists) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const documents = useCreditorPrintExport();
  const whose = isBranch ? 'Branch Creditors' : 'All Creditors';

  return {
    handlePrint() {
      const options = { ...letterhead, startDate: shown.filters.startDate, endDate: shown.filters.endDate };
      const print = () =>
        view === 'regular'
          ? documents.printCreditorsList(records.rows, `${whose} Report`, options)
          : documents.printAggregatedCreditorsList(groups.rows, `${whose} (Grouped)`, options);
      return sendWithAlert(print, { failure: 'Failed to print' });
    },
    handleExport() {
      const save = () =>
        view === 'regular'
          ? documents.exportCreditorsToCSV(records.rows)
          : documents.exportAggregatedCreditorsToCSV(groups.rows);
      return sendWithAlert(save, { success: 'Export completed successfully', failure: 'Failed to export' });
    },
  };
}
