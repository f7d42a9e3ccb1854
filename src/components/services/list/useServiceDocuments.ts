import { tellSent, toastTrouble } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { showToast } from '@/stores/core/overlays';
import { withToday } from '@/utils/documents/printExport';

/** What both tabs print and export with. */
export function useServiceDocuments(fileWord: string) {
  const { businessImage: _, ...letterhead } = useLetterhead();
  return {
    printOptions: { ...letterhead, showToast: toastTrouble },
    csvOptions: () => ({ filename: withToday(fileWord), showToast }),
    afterPrint: (printing: Promise<boolean>) => tellSent(printing, 'Print job sent'),
  };
}
