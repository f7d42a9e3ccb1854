import { customerCsvRows, customerPrintRows } from '@/documents/customers/customerList';
import type { Customer } from '@/domain/customers/customer';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alert, showToast } from '@/stores/core/overlays';
import { useExportRows } from '../useExportRows';

/** Sends the loaded customers out of the app, whatever the filters hide of them. */
export function useCustomerListReport(customers: readonly Customer[], selectedIds: readonly string[]) {
  const { isBranch } = useSignedIn();
  const letterhead = useLetterhead();
  const { printData } = usePrintExport();
  const exportRows = useExportRows();

  function print(some: readonly Customer[], title: string) {
    if (some.length === 0) return alert('No Data', 'No customers to print');
    const rows = customerPrintRows(some, letterhead.formatCurrency);
    return printData(rows, title, { ...letterhead, orientation: 'landscape', showToast }).catch(
      alreadyReported,
    );
  }

  return {
    printAll: () => print(customers, `${isBranch ? 'Branch' : 'All'} Customers Report`),
    printSelection() {
      const selected = customers.filter(({ id }) => selectedIds.includes(id));
      return print(selected, `Selected Customers (${selectedIds.length}) Report`);
    },
    exportAll() {
      if (customers.length === 0) return alert('No Data', 'No customers to export');
      return exportRows(customerCsvRows(customers), 'customers', () =>
        alert('Success', 'Customers exported successfully'),
      );
    },
  };
}
