import { supplierCsvRow } from '@/documents/suppliers/supplierRows';
import type { Supplier } from '@/domain/suppliers/supplier';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { alert } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { withToday } from '@/utils/documents/printExport';

/** Prints and exports the suppliers that answer the search, or the ticked ones of the loaded. */
export function useSupplierListReport(list: PagedListState<Supplier>, scope: string) {
  const { printSuppliers, exportToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const selected = list.rows.filter(({ id }) => list.selectedIds.includes(id));

  const print = (suppliers: Supplier[], title: string, coverage?: Coverage) =>
    sendWithAlert((options) => printSuppliers(suppliers, title, { ...letterhead, ...coverage, ...options }));
  const save = (suppliers: Supplier[], name: string, success: string, coverage?: Coverage) =>
    sendWithAlert(
      (options) =>
        exportToCSV(suppliers.map(supplierCsvRow), { ...options, ...coverage, filename: withToday(name) }),
      { success },
    );

  return {
    printAll: () =>
      sendList(list, 'paper', (all, coverage) =>
        all.length > 0
          ? print(all, `${scope} Suppliers Report`, coverage)
          : alert('No Data', 'No suppliers to print'),
      ),
    exportAll: () =>
      sendList(list, 'file', (all, coverage) =>
        all.length > 0
          ? save(all, 'suppliers', 'Suppliers exported successfully', coverage)
          : alert('No Data', 'No suppliers to export'),
      ),
    printSelected: () =>
      selected.length > 0
        ? print(selected, `Selected Suppliers (${selected.length}) Report`)
        : void alert('No Selection', 'Please select suppliers to print'),
    exportSelected: () =>
      selected.length > 0
        ? save(selected, 'selected_suppliers', `Exported ${selected.length} suppliers successfully`)
        : void alert('No Selection', 'Please select suppliers to export'),
  };
}
