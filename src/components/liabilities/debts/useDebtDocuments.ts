import { debtAsLiability, supplierOf } from '@/domain/liabilities/supplierDebt';
import type { Supply } from '@/domain/supplies/supply';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useLiabilityPrintExport } from '@/hooks/liabilities/useLiabilityPrintExport';
import { HalfSentError, type ShowToast, type ToastOptions, withToday } from '@/utils/documents/printExport';
import { watchSession } from '@/utils/sessionScope';

/** Lets a print dialog close before the next one opens. */
const PAUSE = 500;

const supplierInfoOf = (debt: Supply) => ({
  supplierName: supplierOf(debt),
  invoiceNumber: debt.id.slice(-10),
  paymentTerms: debt.paymentType,
});

/** Prints a page for each supplier debt, and exports them in one file. */
export function useDebtDocuments(debts: readonly Supply[]) {
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printLiabilityDetails, exportLiabilitiesListToCSV } = useLiabilityPrintExport();

  async function printEach({ showToast }: ToastOptions) {
    const showRefusal: ShowToast = (message, type) => type === 'warning' && showToast?.(message, type);
    const isSameSession = watchSession();
    for (const [index, debt] of debts.entries()) {
      const isLast = debt === debts.at(-1);
      const options = {
        ...letterhead,
        supplierInfo: supplierInfoOf(debt),
        showToast: isLast ? showToast : showRefusal,
      };
      const printing = printLiabilityDetails(debtAsLiability(debt), formatCurrency, options);
      const isPrinted = await printing.catch((failure) => {
        if (index === 0) throw failure;
        throw new HalfSentError(`Only ${index} of ${debts.length} debts were printed.`);
      });
      // Dismissing a dialog cancels all further ones.
      if (!isPrinted) return;
      if (!isLast) await new Promise((resolve) => setTimeout(resolve, PAUSE));
      if (!isSameSession()) return;
    }
  }

  return {
    handlePrint: () =>
      sendDocument(printEach, { isAlert: true, failure: 'Failed to print supplier debt summary' }),
    handleExport: () =>
      sendDocument(
        (options) =>
          exportLiabilitiesListToCSV(debts.map(debtAsLiability), {
            ...options,
            filename: withToday('supplier_debts'),
          }),
        { isAlert: true, failure: 'Failed to export supplier debts' },
      ),
  };
}
