import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports stock transfers. */
export const facilityPrintExportService = new PrintExportService();
