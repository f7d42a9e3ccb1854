import { printExportService } from '@/documents/printExportService';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { showToast } from '@/stores/core/overlays';
import type { CsvRow } from '@/utils/documents/csv';
import { type ShowToast, withToday } from '@/utils/documents/printExport';

/** Offers rows as a file whose name ends in today's date. A success is announced in the screen's own words. */
export async function exportRows(rows: readonly CsvRow[], name: string, announce: () => void) {
  const tell: ShowToast = (message, type) => (type === 'success' ? announce() : showToast(message, type));
  const filename = withToday(name);
  await printExportService.exportToCSV(rows, { filename, showToast: tell }).catch(alreadyReported);
}
