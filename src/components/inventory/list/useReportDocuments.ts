import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { confirm, showToast } from '@/stores/core/overlays';
import type { ReportFilters } from '@/stores/inventory/useInventoryStore';
import { withToday } from '@/utils/documents/printExport';
import { counted } from '@/utils/values/texts';

/** Sends all that answers the report's filters out of the app. */
export function useReportDocuments(list: PagedListState<InventoryReportItem>, filters: ReportFilters) {
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { printInventoryTable, exportInventoryToCSV } = useInventoryPrintExport();

  return {
    async handlePrint() {
      const isWanted = await confirm({
        title: 'Print Options',
        message: `Print ${counted(list.total, 'item')}`,
        confirmText: 'Print All',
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
      await sendList(list, 'paper', (rows, coverage) =>
        printInventoryTable(rows, 'Inventory Report', { ...options, ...coverage }).catch(alreadyReported),
      );
    },
    handleExport: () =>
      sendList(list, 'file', (rows, coverage) => {
        if (rows.length === 0) return showToast('No inventory to export', 'warning');
        const options = { ...coverage, filename: withToday('inventory'), currency, showToast };
        return exportInventoryToCSV(rows, options).catch(alreadyReported);
      }),
  };
}
