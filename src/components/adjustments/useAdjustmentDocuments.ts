import { stockAdjustmentPrintExportService as documents } from '@/documents/adjustments/stockAdjustmentPrintExportService';
import type { StockAdjustment } from '@/domain/adjustments/adjustment';
import { toastFailure } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { showToast } from '@/stores/core/overlays';
import type { Money } from '@/utils/values/money';

/** Sends adjustments out of the app. Each action settles when its dialog has closed, and tells of its own failure. */
export function useAdjustmentDocuments(formatCurrency: Money) {
  const options = { ...useLetterhead(), formatCurrency, showToast };
  const { currency } = useCurrency();
  return {
    printOne: (adjustment: StockAdjustment) =>
      documents.printSingleAdjustment(adjustment, options).catch(toastFailure('Failed to print adjustment')),
    printList: (adjustments: readonly StockAdjustment[], dateRange: string) =>
      documents
        .printAdjustmentsList(adjustments, { ...options, dateRange })
        .catch(toastFailure('Failed to print adjustments list')),
    async exportFile(adjustments: readonly StockAdjustment[], filename: string, failureText: string) {
      if (adjustments.length === 0) return showToast('No adjustments to export', 'warning');
      await documents
        .exportAdjustmentsToCSV(adjustments, { filename, currency, showToast })
        .catch(toastFailure(failureText));
    },
  };
}
