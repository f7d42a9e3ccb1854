import { stockAdjustmentPrintExportService as documents } from '@/documents/adjustments/stockAdjustmentPrintExportService';
import type { StockAdjustment } from '@/domain/adjustments/adjustment';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { CsvOptions } from '@/utils/documents/printExport';
import type { Money } from '@/utils/values/money';

/** Prints and exports adjustments. Both prints resolve when their dialog is closed. */
export function useAdjustmentDocuments(formatCurrency: Money) {
  const page = { ...useLetterhead(), formatCurrency };
  const { currency } = useCurrency();
  return {
    printOne: (adjustment: StockAdjustment) =>
      sendDocument((options) => documents.printSingleAdjustment(adjustment, { ...page, ...options })),
    printList: (list: PagedListState<StockAdjustment>, dateRange: string) =>
      sendList(list, { form: 'paper' }, (adjustments, options) =>
        documents.printAdjustmentsList(adjustments, { ...page, ...options, dateRange }),
      ),
    /** For `sendDocument` and `sendList`. */
    exportFile: (adjustments: readonly StockAdjustment[], options: CsvOptions) =>
      documents.exportAdjustmentsToCSV(adjustments, { ...options, currency }),
  };
}
