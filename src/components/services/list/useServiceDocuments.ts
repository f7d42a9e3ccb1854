import { showToast } from '@/components/ui/overlay/overlays';
import { alreadyReported } from '@/hooks/documents/documentReports';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { utcDay } from '@/utils/values/dates';

/** What both tabs print and export with. */
export function useServiceDocuments(fileWord: string) {
  const { businessImage: _, ...letterhead } = useLetterhead();
  return {
    printOptions: { ...letterhead, showToast },
    csvOptions: () => ({ filename: `${fileWord}_${utcDay(new Date())}`, showToast }),
    afterPrint: (printing: Promise<boolean>) =>
      printing.then((isSent) => isSent && showToast('Print job sent'), alreadyReported),
  };
}
