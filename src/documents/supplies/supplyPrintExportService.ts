import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports supplies and returns to suppliers. */
export const supplyPrintExportService = new PrintExportService({
  pageWord: 'supply',
  fileBase: () => 'export',
});
