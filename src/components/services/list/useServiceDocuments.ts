import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { sendList } from '@/hooks/documents/sendList';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import type { MoneyOptions } from '@/utils/documents/documentTexts';
import { type CsvOptions, type PrintExportOptions, withToday } from '@/utils/documents/printExport';
import type { DateRange } from '@/utils/values/periods';

interface Documents<Row> {
  print: (rows: Row[], title: string, options: PrintExportOptions & MoneyOptions) => Promise<boolean>;
  save: (rows: Row[], options: CsvOptions) => Promise<boolean>;
  noun: string;
  fileWord: string;
}

const PRINTED = { success: 'Print job sent' };

/** The documents of both tabs: for one record, and for all that match the list's filters. */
export function useServiceDocuments<Row extends { id: string }>(
  list: PagedListState<Row>,
  { print, save, noun, fileWord }: Documents<Row>,
  period?: DateRange,
) {
  const { businessImage: _, ...page } = useLetterhead();
  return {
    printOne: (record: Row) =>
      sendDocument((options) => print([record], `${noun} Details`, { ...page, ...options }), PRINTED),
    onPrint: () =>
      sendList(list, { form: 'paper', ...PRINTED }, (rows, options) =>
        print(rows, `${noun}s Report`, { ...page, ...period, ...options }),
      ),
    onExport: () =>
      sendList(list, { form: 'file' }, (rows, options) =>
        save(rows, { ...options, filename: withToday(fileWord) }),
      ),
  };
}
