import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports liabilities and their histories. */
export const liabilityPrintExportService = new PrintExportService({ pageWord: 'liability' });
