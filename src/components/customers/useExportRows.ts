import { alreadyReported, toastTrouble } from '@/hooks/documents/documentReports';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import type { CsvRow } from '@/utils/documents/csv';
import type { Coverage } from '@/utils/documents/documentPage';
import type { ShowToast } from '@/utils/documents/printExport';
import { withToday } from '@/utils/documents/printExport';

/** Offers rows as a file whose name ends in today's date. A success is announced in the screen's own words. */
export function useExportRows() {
  const { exportToCSV } = usePrintExport();
  return async (rows: readonly CsvRow[], name: string, announce: () => void, coverage?: Coverage) => {
    const showToast: ShowToast = (message, type) =>
      type === 'success' ? announce() : toastTrouble(message, type);
    await exportToCSV(rows, { ...coverage, filename: withToday(name), showToast }).catch(alreadyReported);
  };
}
