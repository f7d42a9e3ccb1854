import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports sales and returns. */
export const salesPrintExportService = new PrintExportService({ pageWord: 'sales' });
