import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports the services of the catalogue and the rendered ones. */
export const servicePrintExportService = new PrintExportService({
  pageWord: 'service',
  fileBase: () => 'export',
});
