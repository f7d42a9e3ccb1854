import type { InventoryReportItem } from '@/domain/inventory/inventoryReport';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useInventoryPrintExport } from '@/hooks/inventory/useInventoryPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { ReportFilters } from '@/stores/inventory/useInventoryStore';
import { confirm } from '@/stores/ui/overlays';
import { withToday } from '@/utils/documents/printExport';
import { counted } from '@/utils/values/texts';

/** Prints and exports all products that match the report's filters. */
export function useReportDocuments(list: PagedListState<InventoryReportItem>, filters: ReportFilters) {
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const { printInventoryTable, exportInventoryToCSV } = useInventoryPrintExport();

  return {
    async handlePrint() {
      const question = {
        title: 'Print Options',
        message: `Print ${counted(list.total, 'item')}`,
        confirmText: 'Print All',
        icon: 'print-outline',
      } as const;
      if (list.total > 0 && !(await confirm(question))) return;
      const { startDate, endDate, lowStock: lowStockOnly } = filters;
      const page = { ...letterhead, businessImage: undefined, startDate, endDate, lowStockOnly };
      await sendList(list, { form: 'paper' }, (rows, options) =>
        printInventoryTable(rows, 'Inventory Report', { ...page, ...options }),
      );
    },
    handleExport: () =>
      sendList(list, { form: 'file', empty: 'No inventory to export' }, (rows, options) =>
        exportInventoryToCSV(rows, { ...options, filename: withToday('inventory'), currency }),
      ),
  };
}
