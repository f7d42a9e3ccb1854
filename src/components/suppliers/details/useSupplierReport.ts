import {
  generateSupplierPrintHTML,
  generateSupplyDetailPrintHTML,
} from '@/documents/suppliers/supplierReport';
import { dealingCsvRow } from '@/documents/suppliers/supplierRows';
import { DEALING_NAMES, type DealingKind } from '@/domain/suppliers/dealings';
import type { Supplier } from '@/domain/suppliers/supplier';
import type { Supply } from '@/domain/supplies/supply';
import { sendWithAlert } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import type { SupplierDetail } from '@/hooks/suppliers/useSupplierDetail';
import { alert } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

/** Prints and exports what is loaded of a supplier. */
export function useSupplierReport(supplier: Supplier, detail: SupplierDetail, range: DateRange) {
  const { printHTML, exportToCSV } = usePrintExport();
  const letterhead = useLetterhead();
  const print = (page: string) => sendWithAlert((options) => printHTML(page, options));

  function history(kind: DealingKind) {
    const { rows, total, failure } = detail[kind];
    return { rows, total, hasFailed: failure !== null };
  }

  return {
    /** A history is still on its way: the report would say that there is none. */
    isWaiting: [detail.supplies, detail.returns].some(({ isCurrent, failure }) => !isCurrent && !failure),
    printSupplierReport() {
      const lists = { supplies: history('supplies'), returns: history('returns') };
      return print(
        generateSupplierPrintHTML({ supplier, summary: detail.summary.data, range, ...lists }, letterhead),
      );
    },
    printSupplyDetail: (supply: Supply) => print(generateSupplyDetailPrintHTML(supply, letterhead)),
    exportDealingsCSV(kind: DealingKind) {
      const { one, title } = DEALING_NAMES[kind];
      const { rows } = detail[kind];
      if (rows.length === 0) return void alert('No Data', `No ${one} records to export`);
      const filename = withToday(`${supplier.businessName}_${kind}`);
      return sendWithAlert((options) => exportToCSV(rows.map(dealingCsvRow), { ...options, filename }), {
        success: `${title} data exported successfully`,
      });
    },
  };
}
