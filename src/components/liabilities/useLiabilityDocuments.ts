import type { Liability } from '@/domain/liabilities/liability';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useLiabilityPrintExport } from '@/hooks/liabilities/useLiabilityPrintExport';
import { withToday } from '@/utils/documents/printExport';

/** The documents for one liability, for its card and its details. */
export function useLiabilityDocuments(liability: Liability) {
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printLiabilityDetails, exportLiabilityToCSV } = useLiabilityPrintExport();
  return {
    handlePrint: () =>
      sendDocument(
        (options) => printLiabilityDetails(liability, formatCurrency, { ...letterhead, ...options }),
        { isAlert: true },
      ),
    handleExport: (name: string) =>
      sendDocument(
        (options) =>
          exportLiabilityToCSV(liability, { ...options, filename: withToday(`liability_${name}`) }),
        { isAlert: true },
      ),
  };
}
