import type { StockAdjustment } from '@/domain/adjustments/adjustment';
import type { MoneyOptions } from '@/utils/documents/documentTexts';
import { type CsvOptions, PrintExportService, type ToastOptions } from '@/utils/documents/printExport';
import { type AdjustmentPageOptions, adjustmentListPage, adjustmentPage } from './adjustmentPages';
import { adjustmentRows } from './adjustmentRows';

type Adjustments = readonly StockAdjustment[] | null | undefined;
type PrintOptions = AdjustmentPageOptions & ToastOptions;

const FILE_BASE = 'stock_adjustments';

/** Prints and exports stock adjustments. */
export class StockAdjustmentPrintExportService extends PrintExportService {
  static getInstance = () => stockAdjustmentPrintExportService;

  printAdjustmentsList(adjustments: Adjustments, options: PrintOptions) {
    return this.printDocument({
      source: adjustments,
      page: (source) => adjustmentListPage(source, options),
      empty: 'No adjustments to print',
      failure: 'Failed to print adjustments list',
      showToast: options.showToast,
    });
  }

  printSingleAdjustment(adjustment: StockAdjustment, options: PrintOptions) {
    return this.printDocument({
      source: adjustment,
      page: (source) => adjustmentPage(source, options),
      empty: 'No adjustment to print',
      failure: 'Failed to print adjustment',
      showToast: options.showToast,
    });
  }

  exportAdjustmentsToCSV(adjustments: Adjustments, options: CsvOptions & MoneyOptions) {
    return this.exportDocument({
      source: adjustments,
      rows: (source) => adjustmentRows(source, options),
      filename: options.filename || FILE_BASE,
      empty: 'No adjustments to export',
      failure: 'Failed to export adjustments',
      coverage: options.coverage,
      showToast: options.showToast,
    });
  }

  /** Retries through the app's cache if the export fails. */
  exportAdjustmentsToCSVWithFallback(adjustments: Adjustments, options: CsvOptions & MoneyOptions) {
    const { filename, showToast } = options;
    return this.exportAdjustmentsToCSV(adjustments, options).catch(() =>
      this.exportThroughCache(adjustmentRows(adjustments ?? [], options), filename || FILE_BASE, showToast),
    );
  }
}

export const stockAdjustmentPrintExportService: StockAdjustmentPrintExportService =
  new StockAdjustmentPrintExportService({ fileBase: () => 'export' });
