import { periodFileName } from '@/components/shared/stock/periodFileName';
import type { WriteOff, WriteOffKind } from '@/domain/damages/writeOff';
import { useDamagePromoPrintExport } from '@/hooks/damages/useDamagePromoPrintExport';
import { toastFailure } from '@/hooks/documents/documentReports';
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
    printList: (records: readonly WriteOff[], period: Partial<DateRange>) =>
      documents[list](records, { ...options, ...period }).catch(printFailed),
    async exportList(records: readonly WriteOff[], period: Partial<DateRange>) {
      if (records.length === 0) return showToast('No records to export', 'warning');
      const filename = periodFileName(`${kind}s`, period);
      await documents[file](records, { ...options, filename }).catch(toastFailure('Failed to export'));
    },
  };
}
