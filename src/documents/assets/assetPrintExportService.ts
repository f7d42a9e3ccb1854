import { PrintExportService } from '@/utils/documents/printExport';

/** Prints and exports assets and their histories. */
export const assetPrintExportService = new PrintExportService({ pageWord: 'asset' });
