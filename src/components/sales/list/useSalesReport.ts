import type { Sale } from '@/domain/sales/sale';
import { tellSent, toastTrouble } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import { withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

/** Prints and exports the rows that are loaded. */
export function useSalesReport(recordType: 'sales' | 'returns', records: readonly Sale[], period: DateRange) {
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
      tellSent(
        print(records, title, { ...options, ...period, businessName, address, phone }),
        'Print job sent',
      ),
    onExport: () =>
      tellSent(toFile(records, { ...options, filename: withToday(recordType) }), 'Export completed'),
  };
}
