import { showToast } from '@/components/ui/overlay/overlays';
import type { Sale } from '@/domain/sales/sale';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { ShowToast } from '@/utils/documents/printExport';
import { utcDay } from '@/utils/values/dates';
import type { DateRange } from '@/utils/values/periods';

/** A success is told in the list's own words. */
const tellTrouble: ShowToast = (message, type) => type !== 'success' && showToast(message, type);

const tellDone = (sending: Promise<boolean>, message: string) =>
  sending.then((isSent) => isSent && showToast(message), alreadyReported);

/** Prints and exports the rows that are loaded. */
export function useSalesReport(recordType: 'sales' | 'returns', records: readonly Sale[], period: DateRange) {
  const { businessName, address, phone } = useLetterhead();
  const { currency } = useCurrency();
  const documents = useSalesPrintExport();
  const [print, toFile, title] =
    recordType === 'sales'
      ? ([documents.printSalesTable, documents.exportSalesToCSV, 'Sales Report'] as const)
      : ([documents.printReturnsTable, documents.exportReturnsToCSV, 'Returns Report'] as const);
  const options = { currency, showToast: tellTrouble };
  return {
    onPrint: () =>
      tellDone(
        print(records, title, { ...options, ...period, businessName, address, phone }),
        'Print job sent',
      ),
    onExport: () =>
      tellDone(
        toFile(records, { ...options, filename: `${recordType}_${utcDay(new Date())}` }),
        'Export completed',
      ),
  };
}
