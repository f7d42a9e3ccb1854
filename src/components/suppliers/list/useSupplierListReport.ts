import { supplierCsvRow } from '@/documents/suppliers/supplierRows';
import type { Supplier } from '@/domain/suppliers/supplier';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { alert } from '@/stores/ui/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { type ToastOptions, withToday } from '@/utils/documents/printExport';
import { counted } from '@/utils/values/texts';

/** After printing, the system's dialog was enough. */
const PRINTED = { isAlert: true, success: '' };
const EXPORT_TEXTS = {
  isAlert: true,
  success: 'Suppliers exported successfully',
  empty: 'No suppliers to export',
};

/** Prints and exports the suppliers that match the search, or the selected ones. */
export function useSupplierListReport(list: PagedListState<Supplier>, scope: string) {
  const { printSuppliers, exportToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const selected = list.rows.filter(({ id }) => list.selectedIds.includes(id));

  const print = (suppliers: Supplier[], title: string, options: Coverage & ToastOptions) =>
    printSuppliers(suppliers, title, { ...letterhead, ...options });
  const save = (suppliers: Supplier[], name: string, options: Coverage & ToastOptions) =>
    exportToCSV(suppliers.map(supplierCsvRow), { ...options, filename: withToday(name) });

  return {
    printAll: () =>
      sendList(list, { form: 'paper', ...PRINTED, empty: 'No suppliers to print' }, (all, options) =>
        print(all, `${scope} Suppliers Report`, options),
      ),
    exportAll: () =>
      sendList(list, { form: 'file', ...EXPORT_TEXTS }, (all, options) => save(all, 'suppliers', options)),
    printSelected: () =>
      selected.length > 0
        ? sendDocument(
            (options) => print(selected, `Selected Suppliers (${selected.length}) Report`, options),
            PRINTED,
          )
        : void alert('No Selection', 'Please select suppliers to print'),
    exportSelected: () =>
      selected.length > 0
        ? sendDocument((options) => save(selected, 'selected_suppliers', options), {
            isAlert: true,
            success: `Exported ${counted(selected.length, 'supplier')} successfully`,
          })
        : void alert('No Selection', 'Please select suppliers to export'),
  };
}
