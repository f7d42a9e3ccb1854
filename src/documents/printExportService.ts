import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports the general documents: products, accounts, customers, suppliers and credit notes. */
export const printExportService = new PrintExportService();
