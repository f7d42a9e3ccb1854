import { supplierCsvRow } from '@/documents/suppliers/supplierRows';
import type { Supplier } from '@/domain/suppliers/supplier';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { alert } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** Prints and exports the suppliers that are shown, or those of them that are ticked. */
export function useSupplierListReport(shown: Supplier[], selectedIds: string[], scope: string) {
  const { printSuppliers, exportToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const selected = shown.filter(({ id }) => selectedIds.includes(id));

  const print = (suppliers: Supplier[], title: string) =>
    sendWithAlert((options) => printSuppliers(suppliers, title, { ...letterhead, ...options }));
  const save = (suppliers: Supplier[], name: string, success: string) =>
    sendWithAlert(
      (options) => exportToCSV(suppliers.map(supplierCsvRow), { ...options, filename: withToday(name) }),
      { success },
    );

  return {
    printShown: () =>
      shown.length > 0
        ? print(shown, `${scope} Suppliers Report`)
        : void alert('No Data', 'No suppliers to print'),
    exportShown: () =>
      shown.length > 0
        ? save(shown, 'suppliers', 'Suppliers exported successfully')
        : void alert('No Data', 'No suppliers to export'),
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
