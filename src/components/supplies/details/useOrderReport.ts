import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useFacilityNames } from '@/hooks/supplies/useFacilityNames';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import { sendOut } from '../sendOut';

/** Sends one record out of the app. Each action settles when its dialog has closed. */
export function useOrderReport(record: OrderRecord) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const { getFacilityName } = useFacilityNames();
  const documents = useSupplyPrintExport();
  const facilityName = record.facilityId && getFacilityName(record.facilityId);
  return {
    handlePrint: () =>
      sendOut('print', (showToast) => {
        const options = { businessName, formatCurrency, facilityName, showToast };
        return isSupplyReturn(record)
          ? documents.printReturnOrderDetails(record, options)
          : documents.printSupplyOrderDetails(record, options);
      }),
    handleExport: () =>
      sendOut('export', (showToast) =>
        isSupplyReturn(record)
          ? documents.exportSingleReturnToCSV(record, { currency, showToast })
          : documents.exportSingleSupplyToCSV(record, { currency, showToast }),
      ),
  };
}
