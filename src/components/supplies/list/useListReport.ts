import type { ReportOptions } from '@/documents/supplies/orderLists';
import type { OrderRecord, Supply, SupplyReturn } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import type { Coverage } from '@/utils/documents/documentPage';
import { type ToastOptions, withToday } from '@/utils/documents/printExport';
import type { RecordType } from './orderColumns';

interface Records {
  supplies: Supply[];
  returns: SupplyReturn[];
}

type Narrowing = Pick<ReportOptions, 'startDate' | 'endDate' | 'facilityName'>;

/** Prints and exports all records that match the list's filters. Both resolve when the dialog is closed. */
export function useListReport(
  recordType: RecordType,
  list: PagedListState<OrderRecord>,
  narrowing: Narrowing,
) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const documents = useSupplyPrintExport();

  const send = (
    verb: 'print' | 'export',
    work: (records: Records, options: Coverage & ToastOptions) => Promise<unknown>,
  ) => {
    const form = verb === 'print' ? 'paper' : 'file';
    const texts = { empty: `No records to ${verb}`, failure: `Failed to ${verb}` };
    return sendList(list, { form, ...texts }, (records, options) => {
      const supplies = records.filter((record): record is Supply => !isSupplyReturn(record));
      return work({ supplies, returns: records.filter(isSupplyReturn) }, options);
    });
  };
  return {
    handlePrint: () =>
      send('print', ({ supplies, returns }, options) => {
        const page = { ...narrowing, ...options, businessName, formatCurrency };
        const business = businessName || 'Business';
        return recordType === 'supplies'
          ? documents.printSuppliesTable(supplies, `${business} - Supplies Report`, page)
          : documents.printReturnsTable(returns, `${business} - Returns Report`, page);
      }),
    handleExportCSV: () =>
      send('export', ({ supplies, returns }, options) => {
        const file = {
          ...options,
          currency,
          filename: withToday(`${businessName || 'business'}_${recordType}`),
        };
        return recordType === 'supplies'
          ? documents.exportSuppliesToCSV(supplies, file)
          : documents.exportReturnsToCSV(returns, file);
      }),
  };
}
