import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports what customers owe. */
export const creditorPrintExportService = new PrintExportService({ pageWord: 'creditor' });
