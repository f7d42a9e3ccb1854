import type { Sale } from '@/domain/sales/sale';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

/** Prints and exports all records that match the list's filters. */
export function useSalesReport(
  recordType: 'sales' | 'returns',
  list: PagedListState<Sale>,
  period: DateRange,
) {
  const letterhead = useLetterhead();
  const { currency } = useCurrency();
  const documents = useSalesPrintExport();
  const [print, toFile, title] =
    recordType === 'sales'
      ? ([documents.printSalesTable, documents.exportSalesToCSV, 'Sales Report'] as const)
      : ([documents.printReturnsTable, documents.exportReturnsToCSV, 'Returns Report'] as const);
  const page = { ...period, ...letterhead };
  return {
    onPrint: () =>
      sendList(list, { form: 'paper', success: 'Print job sent' }, (records, options) =>
        print(records, title, { ...page, ...options }),
      ),
    onExport: () =>
      sendList(list, { form: 'file', success: 'Export completed' }, (records, options) =>
        toFile(records, { ...options, currency, filename: withToday(recordType) }),
      ),
  };
}
