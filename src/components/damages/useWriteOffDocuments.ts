import { periodFileName } from '@/components/shared/stock/periodFileName';
import type { WriteOff, WriteOffKind } from '@/domain/damages/writeOff';
import { useDamagePromoPrintExport } from '@/hooks/damages/useDamagePromoPrintExport';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { toastFailure } from '@/hooks/documents/documentReports';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { showToast } from '@/stores/core/overlays';
import type { DateRange } from '@/utils/values/periods';

const OPERATIONS = {
  damage: { one: 'printSingleDamage', list: 'printDamageList', file: 'exportDamagesToCSV' },
  promo: { one: 'printSinglePromo', list: 'printPromoList', file: 'exportPromosToCSV' },
} as const;

const printFailed = toastFailure('Failed to print');

/** Sends records of one kind out of the app. Each action settles when its dialog has closed, and tells of its own failure. */
export function useWriteOffDocuments(kind: WriteOffKind) {
  const documents = useDamagePromoPrintExport();
  const options = { ...useLetterhead(), showToast };
  const { one, list, file } = OPERATIONS[kind];
  return {
    printOne: (record: WriteOff) => documents[one](record, options).catch(printFailed),
    printList: (records: PagedListState<WriteOff>, period: Partial<DateRange>) =>
      sendList(records, 'paper', (rows, coverage) =>
        documents[list](rows, { ...options, ...period, ...coverage }).catch(printFailed),
      ),
    exportList: (records: PagedListState<WriteOff>, period: Partial<DateRange>) =>
      sendList(records, 'file', async (rows, coverage) => {
        if (rows.length === 0) return showToast('No records to export', 'warning');
        const filename = periodFileName(`${kind}s`, period);
        const failed = toastFailure('Failed to export');
        await documents[file](rows, { ...options, ...coverage, filename }).catch(failed);
      }),
  };
}
