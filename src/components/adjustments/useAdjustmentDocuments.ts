import { stockAdjustmentPrintExportService as documents } from '@/documents/adjustments/stockAdjustmentPrintExportService';
import type { StockAdjustment } from '@/domain/adjustments/adjustment';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { toastFailure } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { showToast } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import type { Money } from '@/utils/values/money';

/** Sends adjustments out of the app. Each action settles when its dialog has closed, and tells of its own failure. */
export function useAdjustmentDocuments(formatCurrency: Money) {
  const options = { ...useLetterhead(), formatCurrency, showToast };
  const { currency } = useCurrency();
  return {
    printOne: (adjustment: StockAdjustment) =>
      documents.printSingleAdjustment(adjustment, options).catch(toastFailure('Failed to print adjustment')),
    printList: (list: PagedListState<StockAdjustment>, dateRange: string) =>
      sendList(list, 'paper', (adjustments, coverage) =>
        documents
          .printAdjustmentsList(adjustments, { ...options, ...coverage, dateRange })
          .catch(toastFailure('Failed to print adjustments list')),
      ),
    async exportFile(
      adjustments: readonly StockAdjustment[],
      filename: string,
      failureText: string,
      coverage?: Coverage,
    ) {
      if (adjustments.length === 0) return showToast('No adjustments to export', 'warning');
      await documents
        .exportAdjustmentsToCSV(adjustments, { ...coverage, filename, currency, showToast })
        .catch(toastFailure(failureText));
    },
  };
}
