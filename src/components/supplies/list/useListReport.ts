import type { ReportOptions } from '@/documents/supplies/orderLists';
import type { OrderRecord, Supply, SupplyReturn } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { toastFailure } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import { showToast } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { withToday } from '@/utils/documents/printExport';
import type { RecordType } from './orderColumns';

interface Records {
  supplies: Supply[];
  returns: SupplyReturn[];
}

type Narrowing = Pick<ReportOptions, 'startDate' | 'endDate' | 'facilityName'>;

/** Sends all records that answer the list's filters out of the app. Each action settles when its dialog has closed. */
export function useListReport(
  recordType: RecordType,
  list: PagedListState<OrderRecord>,
  narrowing: Narrowing,
) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const documents = useSupplyPrintExport();

  const send = (verb: 'print' | 'export', work: (records: Records, coverage: Coverage) => Promise<unknown>) =>
    sendList(list, verb === 'print' ? 'paper' : 'file', (records, coverage) => {
      if (records.length === 0) return showToast(`No records to ${verb}`, 'warning');
      const supplies = records.filter((record): record is Supply => !isSupplyReturn(record));
      const returns = records.filter(isSupplyReturn);
      return work({ supplies, returns }, coverage).catch(toastFailure(`Failed to ${verb}`));
    });
  return {
    handlePrint: () =>
      send('print', ({ supplies, returns }, coverage) => {
        const options = { ...narrowing, ...coverage, businessName, formatCurrency, showToast };
        const business = businessName || 'Business';
        return recordType === 'supplies'
          ? documents.printSuppliesTable(supplies, `${business} - Supplies Report`, options)
          : documents.printReturnsTable(returns, `${business} - Returns Report`, options);
      }),
    handleExportCSV: () =>
      send('export', ({ supplies, returns }, coverage) => {
        const filename = withToday(`${businessName || 'business'}_${recordType}`);
        const options = { ...coverage, filename, currency, showToast };
        return recordType === 'supplies'
          ? documents.exportSuppliesToCSV(supplies, options)
          : documents.exportReturnsToCSV(returns, options);
      }),
  };
}
