import type { CreditLists } from '@/hooks/creditors/useCreditLists';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSignedIn } from '@/hooks/session/useSignedIn';

/** Prints and exports all debts that match the view's filters. Both resolve when the dialog is closed. */
export function useCreditorsReport({ view, records, groups, shown }: CreditLists) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const documents = useCreditorPrintExport();
  const whose = isBranch ? 'Branch Creditors' : 'All Creditors';

  return {
    handlePrint() {
      const { startDate, endDate } = shown.filters;
      const page = { ...letterhead, startDate, endDate };
      const paper = { form: 'paper', isAlert: true, success: '', failure: 'Failed to print' } as const;
      return view === 'regular'
        ? sendList(records, paper, (rows, options) =>
            documents.printCreditorsList(rows, `${whose} Report`, { ...page, ...options }),
          )
        : sendList(groups, paper, (rows, options) =>
            documents.printAggregatedCreditorsList(rows, `${whose} (Grouped)`, { ...page, ...options }),
          );
    },
    handleExport() {
      const file = {
        form: 'file',
        isAlert: true,
        success: 'Export completed successfully',
        failure: 'Failed to export',
      } as const;
      return view === 'regular'
        ? sendList(records, file, documents.exportCreditorsToCSV)
        : sendList(groups, file, documents.exportAggregatedCreditorsToCSV);
    },
  };
}
