import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports expenses and their types. */
export const expensePrintExportService = new PrintExportService({ pageWord: 'expense' });
