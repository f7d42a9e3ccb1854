import type { ReadOptions } from '@/services/core/listPage';
import { alert, showFailure, showProgress, showToast } from '@/stores/ui/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import type { ToastOptions } from '@/utils/documents/printExport';
import { watchSession } from '@/utils/sessionScope';
import { formatNumber } from '@/utils/values/numbers';
import { narrowingText } from './narrowingText';
import { type DocumentTexts, sendDocument } from './sendDocument';

/** A list for documents: the result of `useList`, or rows that are filtered further. */
export interface Readable<Row> {
  readAll: (options: ReadOptions) => Promise<{ data: Row[]; total: number; lacks?: string }>;
  /** The search text and filters, by name. */
  narrowedBy?: object;
}

interface ListDocument extends Omit<DocumentTexts, 'success'> {
  form: keyof typeof MOST;
  /** Can include the number of rows. */
  success?: string | ((count: number) => string);
  /** Shown instead of sending an empty list. */
  empty?: string;
}

/** The maximum number of rows in a document. */
const MOST = { paper: 1000, file: 10_000 };

/** No progress dialog is shown if the rows load faster than this. */
const PATIENCE = 600;

/**
 * Prints or exports all rows that match a list's filters, not only those loaded. If there are too many, the
 * document says how many it includes and, on paper, where there may be totals, also the filters. It also says
 * what the rows lack. If loading fails or is cancelled, there is no document, since an incomplete one would
 * look complete.
 *
 * @param send receives the rows; otherwise like in `sendDocument`
 */
export async function sendList<Row>(
  list: Readable<Row>,
  { form, success, empty, ...texts }: ListDocument,
  send: (rows: Row[], options: Coverage & ToastOptions) => unknown,
): Promise<void> {
  const most = MOST[form];
  const isSameSession = watchSession();
  const found = await readWithProgress(list, most);
  if (!found) return;
  const rows = found.data.slice(0, most);
  if (empty && rows.length === 0)
    return texts.isAlert ? alert('No Data', empty) : showToast(empty, 'warning');
  const isWhole = rows.length >= found.total || rows.length < most;
  const cut = isWhole ? '' : `First ${formatNumber(rows.length)} of ${formatNumber(found.total)}`;
  const narrowing = form === 'paper' ? narrowingText(list.narrowedBy ?? {}) : '';
  const coverage = [narrowing, found.lacks, cut].filter(Boolean).join(' · ') || undefined;
  await sendDocument((options) => send(rows, { ...options, coverage }), {
    ...texts,
    success: typeof success === 'function' ? success(rows.length) : success,
  });
  // The print dialog, which would have covered it, is closed by now.
  if (cut && isSameSession()) showToast(`${cut}. Narrow the list down to get the others.`, 'warning', 8000);
}

async function readWithProgress<Row>(list: Readable<Row>, most: number) {
  const isSameSession = watchSession();
  let isCancelled = false;
  const isWanted = () => !isCancelled && isSameSession();
  let progress: ReturnType<typeof showProgress> | undefined;
  const waiting = setTimeout(() => {
    if (!isWanted()) return;
    progress = showProgress('Loading the whole list...', () => {
      isCancelled = true;
    });
    progress.tell('This can take a while on a slow connection.');
  }, PATIENCE);
  const onRows = (rows: unknown[], total: number) =>
    progress?.tell(`${formatNumber(rows.length)} of ${formatNumber(total)}`);
  try {
    const found = await list.readAll({ most, onRows, isWanted });
    return isWanted() ? found : null;
  } catch (failure) {
    if (isWanted()) showFailure(failure);
    return null;
  } finally {
    clearTimeout(waiting);
    progress?.close();
  }
}

/** For rows that are already loaded, such as the selected ones. */
export function listOfRows<Row>(data: Row[]): Readable<Row> {
  return { readAll: async () => ({ data, total: data.length }), narrowedBy: { selectedRows: data.length } };
}

/** For screens that filter the service's rows themselves. */
export function narrowedList<Row>(
  list: Readable<Row>,
  isShown: (row: Row) => boolean,
  filters: object,
): Readable<Row> {
  return {
    narrowedBy: { ...list.narrowedBy, ...filters },
    async readAll(options) {
      // The number of matching rows is only known if all are loaded.
      const { data } = await list.readAll({ ...options, most: undefined });
      const rows = data.filter(isShown);
      return { data: rows, total: rows.length };
    },
  };
}
