import type { StockTransfer } from '@/domain/facilities/stockTransfer';
import { useTask } from '@/hooks/data/forms/useTask';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useFacilityPrintExport } from '@/hooks/facilities/useFacilityPrintExport';
import { choose, showToast } from '@/stores/core/overlays';
import type { ShowToast } from '@/utils/documents/printExport';

/** Sends one transfer out of the app. Each attempt ends in one toast that says what happened. */
export function useTransferDocuments(transfer: StockTransfer) {
  const letterhead = useLetterhead();
  const { printSingleTransfer, exportSingleTransferToCSV, exportSingleTransferToPDF } =
    useFacilityPrintExport();
  const printing = useTask(() => showToast('Failed to print transfer', 'error'));
  const exporting = useTask(alreadyReported);

  const optionsSaying = (done: string) => ({ ...letterhead, showToast: toastSaying(done) });

  function handleExport(format: 'CSV' | 'PDF') {
    const send = format === 'CSV' ? exportSingleTransferToCSV : exportSingleTransferToPDF;
    return send(transfer, optionsSaying(`Transfer exported to ${format} successfully`)).catch((failure) => {
      showToast(`Failed to export to ${format}`, 'error');
      throw failure;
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
      printing.run(() => printSingleTransfer(transfer, optionsSaying('Print job sent successfully'))),
    isPrinting: printing.isBusy,
    showExportOptions,
    isExporting: exporting.isBusy,
  };
}

/** Passes a document's warnings and hints on. Its failures are thrown as well, and told once by whoever asked. */
function toastSaying(done: string): ShowToast {
  return (message, type) => {
    if (type !== 'error') showToast(type === 'success' ? done : message, type);
  };
}
