import type { CreditLists } from '@/hooks/creditors/useCreditLists';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSignedIn } from '@/hooks/session/useSignedIn';

/** Sends all that answers the filters of the view out of the app. Each action settles when its dialog has closed. */
export function useCreditorsReport({ view, records, groups, shown }: CreditLists) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const documents = useCreditorPrintExport();
  const whose = isBranch ? 'Branch Creditors' : 'All Creditors';

  return {
    handlePrint() {
      const options = { ...letterhead, startDate: shown.filters.startDate, endDate: shown.filters.endDate };
      const outcomes = { failure: 'Failed to print' };
      return view === 'regular'
        ? sendList(records, 'paper', (rows, coverage) =>
            sendWithAlert(
              () => documents.printCreditorsList(rows, `${whose} Report`, { ...options, ...coverage }),
              outcomes,
            ),
          )
        : sendList(groups, 'paper', (rows, coverage) =>
            sendWithAlert(
              () =>
                documents.printAggregatedCreditorsList(rows, `${whose} (Grouped)`, {
                  ...options,
                  ...coverage,
                }),
              outcomes,
            ),
          );
    },
    handleExport() {
      const outcomes = { success: 'Export completed successfully', failure: 'Failed to export' };
      return view === 'regular'
        ? sendList(records, 'file', (rows, coverage) =>
            sendWithAlert(() => documents.exportCreditorsToCSV(rows, coverage), outcomes),
          )
        : sendList(groups, 'file', (rows, coverage) =>
            sendWithAlert(() => documents.exportAggregatedCreditorsToCSV(rows, coverage), outcomes),
          );
    },
  };
}
