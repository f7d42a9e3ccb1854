import type { Liability } from '@/domain/liabilities/liability';
import { alertFailure, alertNotices } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useLiabilityPrintExport } from '@/hooks/liabilities/useLiabilityPrintExport';
import { withToday } from '@/utils/documents/printExport';

/** The page and the file of one liability, for its card and its details. */
export function useLiabilityDocuments(liability: Liability, noticeTitle: 'Info' | 'Error') {
  const { formatCurrency, ...letterhead } = useLetterhead();
  const { printLiabilityDetails, exportLiabilityToCSV } = useLiabilityPrintExport();
  const showToast = alertNotices(noticeTitle);
  return {
    handlePrint: () =>
      printLiabilityDetails(liability, formatCurrency, { ...letterhead, showToast }).catch(
        alertFailure('Failed to print liability details'),
      ),
    handleExport: (name: string) =>
      exportLiabilityToCSV(liability, { filename: withToday(`liability_${name}`), showToast }).catch(
        alertFailure('Failed to export liability'),
      ),
  };
}
