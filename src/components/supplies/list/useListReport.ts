import { showToast } from '@/components/ui/overlay/overlays';
import type { ReportOptions } from '@/documents/supplies/orderLists';
import type { OrderRecord, Supply } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import { utcDay } from '@/utils/values/dates';
import { sendOut } from '../sendOut';
import type { RecordType } from './orderColumns';

type Narrowing = Pick<ReportOptions, 'startDate' | 'endDate' | 'facilityName'>;

/** Sends the records on screen out of the app. Each action settles when its dialog has closed. */
export function useListReport(recordType: RecordType, records: readonly OrderRecord[], narrowing: Narrowing) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const documents = useSupplyPrintExport();
  const supplies = records.filter((record): record is Supply => !isSupplyReturn(record));
  const returns = records.filter(isSupplyReturn);

  const send: typeof sendOut = async (verb, work) => {
    if (records.length === 0) showToast(`No records to ${verb}`, 'warning');
    else await sendOut(verb, work);
  };
  return {
    handlePrint: () =>
      send('print', (showToast) => {
        const options = { ...narrowing, businessName, formatCurrency, showToast };
        const business = businessName || 'Business';
        return recordType === 'supplies'
          ? documents.printSuppliesTable(supplies, `${business} - Supplies Report`, options)
          : documents.printReturnsTable(returns, `${business} - Returns Report`, options);
      }),
    handleExportCSV: () =>
      send('export', (showToast) => {
        const filename = `${businessName || 'business'}_${recordType}_${utcDay(new Date())}`;
        const options = { filename, currency, showToast };
        return recordType === 'supplies'
          ? documents.exportSuppliesToCSV(supplies, options)
          : documents.exportReturnsToCSV(returns, options);
      }),
  };
}
