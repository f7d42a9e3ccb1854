import { useTask } from '@/hooks/data/forms/useTask';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { ProductHistory } from '@/hooks/inventory/useInventory';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** The two buttons that send the loaded movements out of the app. */
export function useHistoryDocuments(productName: string, history: ProductHistory) {
  const { rows, filters, page, isCurrent } = history;
  const letterhead = useLetterhead();
  const { printInventoryHistory, exportInventoryHistoryToCSV } = useInventoryPrintExport();
  const printing = useTask(alreadyReported);
  const exporting = useTask(alreadyReported);

  const handlePrint = () => printInventoryHistory(productName, rows, filters, { ...letterhead, showToast });

  function handleExport() {
    if (rows.length === 0) return showToast('No history to export', 'warning');
    const filename = withToday(`${productName}_history_page_${page}`);
    return exportInventoryHistoryToCSV(rows, productName, { filename, showToast });
  }

  return {
    print: { onPress: () => printing.run(handlePrint), isBusy: printing.isBusy, disabled: !isCurrent },
    download: { onPress: () => exporting.run(handleExport), isBusy: exporting.isBusy, disabled: !isCurrent },
  };
}
