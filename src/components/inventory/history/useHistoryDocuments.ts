import { useTask } from '@/hooks/data/forms/useTask';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { ProductHistory } from '@/hooks/inventory/useInventory';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { withToday } from '@/utils/documents/printExport';

/** The buttons to print and export a period's movements. */
export function useHistoryDocuments(productName: string, history: ProductHistory) {
  const { filters, isCurrent } = history;
  const letterhead = useLetterhead();
  const { printInventoryHistory, exportInventoryHistoryToCSV } = useInventoryPrintExport();
  const printing = useTask();
  const exporting = useTask();

  const handlePrint = () =>
    sendList(history, { form: 'paper' }, (rows, options) =>
      printInventoryHistory(productName, rows, filters, { ...letterhead, ...options }),
    );

  const handleExport = () =>
    sendList(history, { form: 'file', empty: 'No history to export' }, (rows, options) => {
      const filename = withToday(`${productName}_history`);
      return exportInventoryHistoryToCSV(rows, productName, { ...options, filename });
    });

  return {
    print: { onPress: () => printing.run(handlePrint), isBusy: printing.isBusy, disabled: !isCurrent },
    download: { onPress: () => exporting.run(handleExport), isBusy: exporting.isBusy, disabled: !isCurrent },
  };
}
