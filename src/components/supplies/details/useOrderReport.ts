import type { OrderRecord } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import { toastFailure } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useFacilityNames } from '@/hooks/supplies/useFacilityNames';
import { useSupplyPrintExport } from '@/hooks/supplies/useSupplyPrintExport';
import { showToast } from '@/stores/core/overlays';

/** Sends one record out of the app. Each action settles when its dialog has closed. */
export function useOrderReport(record: OrderRecord) {
  const { businessName } = useLetterhead();
  const { currency, formatCurrency } = useCurrency();
  const { getFacilityName } = useFacilityNames();
  const documents = useSupplyPrintExport();
  const facilityName = record.facilityId && getFacilityName(record.facilityId);
  return {
    handlePrint() {
      const options = { businessName, formatCurrency, facilityName, showToast };
      const printing = isSupplyReturn(record)
        ? documents.printReturnOrderDetails(record, options)
        : documents.printSupplyOrderDetails(record, options);
      return printing.catch(toastFailure('Failed to print'));
    },
    handleExport() {
      const exporting = isSupplyReturn(record)
        ? documents.exportSingleReturnToCSV(record, { currency, showToast })
        : documents.exportSingleSupplyToCSV(record, { currency, showToast });
      return exporting.catch(toastFailure('Failed to export'));
    },
  };
}
