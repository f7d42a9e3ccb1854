import type { CreditLists } from '@/hooks/creditors/useCreditLists';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alert } from '@/stores/core/overlays';

/** Sends the page on screen out of the app. Each action settles when its dialog has closed. */
export function useCreditorsReport({ view, records, groups, shown }: CreditLists) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const documents = useCreditorPrintExport();
  const whose = isBranch ? 'Branch Creditors' : 'All Creditors';

  return {
    async handlePrint() {
      const options = { ...letterhead, startDate: shown.filters.startDate, endDate: shown.filters.endDate };
      const printing =
        view === 'regular'
          ? documents.printCreditorsList(records.rows, `${whose} Report`, options)
          : documents.printAggregatedCreditorsList(groups.rows, `${whose} (Grouped)`, options);
      await printing.catch(tell('Failed to print'));
    },
    async handleExport() {
      const exporting =
        view === 'regular'
          ? documents.exportCreditorsToCSV(records.rows)
          : documents.exportAggregatedCreditorsToCSV(groups.rows);
      if (await exporting.catch(tell('Failed to export'))) alert('Success', 'Export completed successfully');
    },
  };
}

const tell = (message: string) => (failure: unknown) => {
  console.warn(message, failure);
  alert('Error', message);
  return false;
};
