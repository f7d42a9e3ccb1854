import type { Sale } from '@/domain/sales/sale';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { tellSent, toastTrouble } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

/** Prints and exports all that answers the list's filters. */
export function useSalesReport(
  recordType: 'sales' | 'returns',
  list: PagedListState<Sale>,
  period: DateRange,
) {
  const { businessName, address, phone } = useLetterhead();
  const { currency } = useCurrency();
  const documents = useSalesPrintExport();
  const [print, toFile, title] =
    recordType === 'sales'
      ? ([documents.printSalesTable, documents.exportSalesToCSV, 'Sales Report'] as const)
      : ([documents.printReturnsTable, documents.exportReturnsToCSV, 'Returns Report'] as const);
  const options = { currency, showToast: toastTrouble };
  return {
    onPrint: () =>
      sendList(list, 'paper', (records, coverage) =>
        tellSent(
          print(records, title, { ...options, ...period, ...coverage, businessName, address, phone }),
          'Print job sent',
        ),
      ),
    onExport: () =>
      sendList(list, 'file', (records, coverage) =>
        tellSent(
          toFile(records, { ...options, ...coverage, filename: withToday(recordType) }),
          'Export completed',
        ),
      ),
  };
}
