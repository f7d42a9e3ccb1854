import { useTask } from '@/hooks/data/forms/useTask';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { ProductHistory } from '@/hooks/inventory/useInventory';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** The two buttons that send a period's movements out of the app. */
export function useHistoryDocuments(productName: string, history: ProductHistory) {
  const { filters, isCurrent } = history;
  const letterhead = useLetterhead();
  const { printInventoryHistory, exportInventoryHistoryToCSV } = useInventoryPrintExport();
  const printing = useTask(alreadyReported);
  const exporting = useTask(alreadyReported);

  const handlePrint = () =>
    sendList(history, 'paper', (rows, coverage) =>
      printInventoryHistory(productName, rows, filters, { ...letterhead, ...coverage, showToast }),
    );

  const handleExport = () =>
    sendList(history, 'file', (rows, coverage) => {
      if (rows.length === 0) return showToast('No history to export', 'warning');
      const filename = withToday(`${productName}_history`);
      return exportInventoryHistoryToCSV(rows, productName, { ...coverage, filename, showToast });
    });

  return {
    print: { onPress: () => printing.run(handlePrint), isBusy: printing.isBusy, disabled: !isCurrent },
    download: { onPress: () => exporting.run(handleExport), isBusy: exporting.isBusy, disabled: !isCurrent },
  };
}
