import { periodFileName } from '@/components/shared/stock/periodFileName';
import type { WriteOff, WriteOffKind } from '@/domain/damages/writeOff';
import { useDamagePromoPrintExport } from '@/hooks/damages/useDamagePromoPrintExport';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { DateRange } from '@/utils/values/periods';

const OPERATIONS = {
  damage: { one: 'printSingleDamage', list: 'printDamageList', file: 'exportDamagesToCSV' },
  promo: { one: 'printSinglePromo', list: 'printPromoList', file: 'exportPromosToCSV' },
} as const;

const PRINTED = { failure: 'Failed to print' };

/** Prints and exports damages or promotions. Both resolve when the dialog is closed. */
export function useWriteOffDocuments(kind: WriteOffKind) {
  const documents = useDamagePromoPrintExport();
  const page = useLetterhead();
  const { one, list, file } = OPERATIONS[kind];
  return {
    printOne: (record: WriteOff) =>
      sendDocument((options) => documents[one](record, { ...page, ...options }), PRINTED),
    printList: (records: PagedListState<WriteOff>, period: Partial<DateRange>) =>
      sendList(records, { form: 'paper', ...PRINTED }, (rows, options) =>
        documents[list](rows, { ...page, ...period, ...options }),
      ),
    exportList: (records: PagedListState<WriteOff>, period: Partial<DateRange>) =>
      sendList(
        records,
        { form: 'file', empty: 'No records to export', failure: 'Failed to export' },
        (rows, options) =>
          documents[file](rows, { ...page, ...options, filename: periodFileName(`${kind}s`, period) }),
      ),
  };
}
