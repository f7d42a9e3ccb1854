import type { StockTransfer } from '@/domain/facilities/stockTransfer';
import { useTask } from '@/hooks/data/forms/useTask';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useFacilityPrintExport } from '@/hooks/facilities/useFacilityPrintExport';
import { choose } from '@/stores/ui/overlays';

/** Prints and exports one transfer. */
export function useTransferDocuments(transfer: StockTransfer) {
  const letterhead = useLetterhead();
  const { printSingleTransfer, exportSingleTransferToCSV, exportSingleTransferToPDF } =
    useFacilityPrintExport();
  const printing = useTask();
  const exporting = useTask();

  function handleExport(format: 'CSV' | 'PDF') {
    const send = format === 'CSV' ? exportSingleTransferToCSV : exportSingleTransferToPDF;
    return sendDocument((options) => send(transfer, { ...letterhead, ...options }), {
      success: `Transfer exported to ${format} successfully`,
      failure: `Failed to export to ${format}`,
    });
  }

  async function showExportOptions() {
    const answer = await choose({
      title: 'Export Transfer',
      message: 'Choose export format',
      otherText: 'Export as CSV',
      confirmText: 'Export as PDF',
    });
    if (answer !== 'cancel') await exporting.run(() => handleExport(answer === 'other' ? 'CSV' : 'PDF'));
  }

  return {
    handlePrint: () =>
      printing.run(() =>
        sendDocument((options) => printSingleTransfer(transfer, { ...letterhead, ...options })),
      ),
    isPrinting: printing.isBusy,
    showExportOptions,
    isExporting: exporting.isBusy,
  };
}
