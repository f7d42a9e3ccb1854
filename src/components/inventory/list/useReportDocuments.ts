import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { confirm, showToast } from '@/stores/core/overlays';
import type { ReportFilters } from '@/stores/inventory/useInventoryStore';
import { withToday } from '@/utils/documents/printExport';

/** Sends all loaded rows of the report out of the app, named after the last page among them. */
export function useReportDocuments(
  rows: readonly InventoryReportItem[],
  page: number,
  filters: ReportFilters,
) {
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { printInventoryTable, exportInventoryToCSV } = useInventoryPrintExport();

  return {
    async handlePrint() {
      const isWanted = await confirm({
        title: 'Print Options',
        message: `Print ${rows.length} items from current page`,
        confirmText: 'Print Current Page',
        icon: 'print-outline',
      });
      if (!isWanted) return;
      const { startDate, endDate, lowStock: lowStockOnly } = filters;
      const options = {
        ...letterhead,
        businessImage: undefined,
        startDate,
        endDate,
        lowStockOnly,
        showToast,
      };
      await printInventoryTable(rows, `Inventory Report - Page ${page}`, options).catch(alreadyReported);
    },
    handleExport() {
      if (rows.length === 0) return showToast('No inventory to export', 'warning');
      const filename = withToday(`inventory_page_${page}`);
      return exportInventoryToCSV(rows, { filename, currency, showToast }).catch(alreadyReported);
    },
  };
}
