import { customerCsvRows, customerPrintRows } from '@/documents/customers/customerList';
import type { Customer } from '@/domain/customers/customer';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { narrowedList, sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alert, showToast } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { useExportRows } from '../useExportRows';

/** Sends the customers that answer the search and the filters out of the app, or the ticked ones of the loaded. */
export function useCustomerListReport(
  list: PagedListState<Customer>,
  isShown: (customer: Customer) => boolean,
) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const { printData } = usePrintExport();
  const exportRows = useExportRows();

  const shown = narrowedList(list, isShown);

  function print(some: readonly Customer[], title: string, coverage?: Coverage) {
    if (some.length === 0) return alert('No Data', 'No customers to print');
    const rows = customerPrintRows(some, letterhead.formatCurrency);
    return printData(rows, title, { ...letterhead, ...coverage, orientation: 'landscape', showToast }).catch(
      alreadyReported,
    );
  }

  return {
    printAll: () =>
      sendList(shown, 'paper', (customers, coverage) =>
        print(customers, `${isBranch ? 'Branch' : 'All'} Customers Report`, coverage),
      ),
    printSelection() {
      const selected = list.rows.filter(({ id }) => list.selectedIds.includes(id));
      return print(selected, `Selected Customers (${selected.length}) Report`);
    },
    exportAll: () =>
      sendList(shown, 'file', (customers, coverage) => {
        if (customers.length === 0) return alert('No Data', 'No customers to export');
        const announce = () => alert('Success', 'Customers exported successfully');
        return exportRows(customerCsvRows(customers), 'customers', announce, coverage);
      }),
  };
}
