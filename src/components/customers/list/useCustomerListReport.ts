import { customerCsvRows, customerPrintRows } from '@/documents/customers/customerList';
import type { Customer } from '@/domain/customers/customer';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { narrowedList, sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alert } from '@/stores/ui/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { type ToastOptions, withToday } from '@/utils/documents/printExport';

const EXPORT_TEXTS = {
  isAlert: true,
  success: 'Customers exported successfully',
  empty: 'No customers to export',
};

/** Prints and exports the customers that match search and filters, or the selected ones. */
export function useCustomerListReport(
  list: PagedListState<Customer>,
  isShown: (customer: Customer) => boolean,
  filters: object,
) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const { printData, exportToCSV } = usePrintExport();

  const shown = narrowedList(list, isShown, filters);

  function print(some: readonly Customer[], title: string, options: Coverage & ToastOptions) {
    if (some.length === 0) return alert('No Data', 'No customers to print');
    const rows = customerPrintRows(some, letterhead.formatCurrency);
    return printData(rows, title, { ...letterhead, ...options, orientation: 'landscape' });
  }

  return {
    printAll: () =>
      sendList(shown, { form: 'paper' }, (customers, options) =>
        print(customers, `${isBranch ? 'Branch' : 'All'} Customers Report`, options),
      ),
    printSelection() {
      const selected = list.rows.filter(({ id }) => list.selectedIds.includes(id));
      const title = `Selected Customers (${selected.length}) Report`;
      return sendDocument((options) => print(selected, title, options));
    },
    exportAll: () =>
      sendList(shown, { form: 'file', ...EXPORT_TEXTS }, (customers, options) =>
        exportToCSV(customerCsvRows(customers), { ...options, filename: withToday('customers') }),
      ),
  };
}
