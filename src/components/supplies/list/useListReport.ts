import type { ReportOptions } from '@/documents/supplies/orderLists';
import type { OrderRecord, Supply } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { toastFailure } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';
import type { RecordType } from './orderColumns';

type Narrowing = Pick<ReportOptions, 'startDate' | 'endDate' | 'facilityName'>;

/** Sends the records on screen out of the app. Each action settles when its dialog has closed. */
export function useListReport(recordType: RecordType, records: readonly OrderRecord[], narrowing: Narrowing) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const documents = useSupplyPrintExport();
  const supplies = records.filter((record): record is Supply => !isSupplyReturn(record));
  const returns = records.filter(isSupplyReturn);

  async function send(verb: 'print' | 'export', work: () => Promise<unknown>) {
    if (records.length === 0) showToast(`No records to ${verb}`, 'warning');
    else await work().catch(toastFailure(`Failed to ${verb}`));
  }
  return {
    handlePrint: () =>
      send('print', () => {
        const options = { ...narrowing, businessName, formatCurrency, showToast };
        const business = businessName || 'Business';
        return recordType === 'supplies'
          ? documents.printSuppliesTable(supplies, `${business} - Supplies Report`, options)
          : documents.printReturnsTable(returns, `${business} - Returns Report`, options);
      }),
    handleExportCSV: () =>
      send('export', () => {
        const filename = withToday(`${businessName || 'business'}_${recordType}`);
        const options = { filename, currency, showToast };
        return recordType === 'supplies'
          ? documents.exportSuppliesToCSV(supplies, options)
          : documents.exportReturnsToCSV(returns, options);
      }),
  };
}
