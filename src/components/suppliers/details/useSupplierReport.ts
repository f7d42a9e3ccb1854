import {
  generateSupplierPrintHTML,
  generateSupplyDetailPrintHTML,
} from '@/documents/suppliers/supplierReport';
import { dealingCsvRow } from '@/documents/suppliers/supplierRows';
import { DEALING_NAMES, type DealingKind } from '@/domain/suppliers/dealings';
import type { Supplier } from '@/domain/suppliers/supplier';
import type { Supply } from '@/domain/supplies/supply';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { usePrintExport } from '@/hooks/documents/usePrintExport';
import type { SupplierDetail } from '@/hooks/suppliers/useSupplierDetail';
import type { ReadOptions } from '@/services/core/listPage';
import { withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

const PRINTED = { isAlert: true, success: '' };
const NO_DEALINGS = { supplies: { rows: [], total: 0 }, returns: { rows: [], total: 0 } };

/** Prints and exports a supplier's details. */
export function useSupplierReport(supplier: Supplier, detail: SupplierDetail, range: DateRange) {
  const { printHTML, exportToCSV } = usePrintExport();
  const letterhead = useLetterhead();

  async function history(kind: DealingKind, options: ReadOptions) {
    const { data, total } = await detail[kind].readAll(options);
    return { rows: data, total };
  }

  /** Both lists are for the same report. */
  async function readAll(options: ReadOptions) {
    const [supplies, returns] = await Promise.all([
      history('supplies', options),
      history('returns', options),
    ]);
    return { data: [{ supplies, returns }], total: 1 };
  }

  return {
    printSupplierReport: () =>
      sendList({ readAll }, { form: 'paper', ...PRINTED }, ([lists = NO_DEALINGS], options) => {
        const report = { supplier, summary: detail.summary.data, range, ...lists };
        return printHTML(generateSupplierPrintHTML(report, letterhead), options);
      }),
    printSupplyDetail: (supply: Supply) =>
      sendDocument(
        (options) => printHTML(generateSupplyDetailPrintHTML(supply, letterhead), options),
        PRINTED,
      ),
    exportDealingsCSV(kind: DealingKind) {
      const { one, title } = DEALING_NAMES[kind];
      const texts = { success: `${title} data exported successfully`, empty: `No ${one} records to export` };
      const filename = withToday(`${supplier.businessName}_${kind}`);
      return sendList(detail[kind], { form: 'file', isAlert: true, ...texts }, (rows, options) =>
        exportToCSV(rows.map(dealingCsvRow), { ...options, filename }),
      );
    },
  };
}
