import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports the stock report and the history of a product. */
export const inventoryPrintExportService = new PrintExportService({ pageWord: 'inventory' });
