import type { ReadOptions } from '@/services/core/listPage';
import { alert, showProgress, showToast } from '@/stores/core/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import type { ToastOptions } from '@/utils/documents/printExport';
import { failureText } from '@/utils/failures/failures';
import { holdSession } from '@/utils/sessionScope';
import { formatNumber } from '@/utils/values/numbers';
import { narrowingText } from './narrowingText';
import { type DocumentTexts, sendDocument } from './sendDocument';

/** A list as documents need it: what `useList` answers, or rows that are narrowed down further. */
export interface Readable<Row> {
  readAll: (options: ReadOptions) => Promise<{ data: Row[]; total: number }>;
  /** Whatever leaves rows out, by its name: the search text, a filter. */
  narrowedBy?: object;
}

interface ListDocument extends Omit<DocumentTexts, 'success'> {
  form: keyof typeof MOST;
  /** Can name how many rows went out. */
  success?: string | ((count: number) => string);
  /** Said in place of sending a list without rows. */
  empty?: string;
}

/** How many rows a document holds at most. */
const MOST = { paper: 1000, file: 10_000 };

/** Rows that are there, or come quickly, need no word on how far they have come. */
const PATIENCE = 600;

/**
 * Prints or exports a list: every row that answers its filters, not only those that are loaded. Where there are too many,
 * the document says how many it holds, and on paper, which may total them, also what narrows the list. After a failure or
 * a "Cancel" there is none, since a part would pass for the whole.
 *
 * @param send gets the rows, else as for `sendDocument`
 */
export async function sendList<Row>(
  list: Readable<Row>,
  { form, success, empty, ...texts }: ListDocument,
  send: (rows: Row[], options: Coverage & ToastOptions) => unknown,
): Promise<void> {
  const most = MOST[form];
  const isSameSession = holdSession();
  const found = await readWithProgress(list, most);
  if (!found) return;
  const rows = found.data.slice(0, most);
  if (empty && rows.length === 0)
    return texts.isAlert ? alert('No Data', empty) : showToast(empty, 'warning');
  const isWhole = rows.length >= found.total || rows.length < most;
  const cut = isWhole ? '' : `First ${formatNumber(rows.length)} of ${formatNumber(found.total)}`;
  const narrowing = form === 'paper' ? narrowingText(list.narrowedBy ?? {}) : '';
  const coverage = [narrowing, cut].filter(Boolean).join(' · ') || undefined;
  await sendDocument((options) => send(rows, { ...options, coverage }), {
    ...texts,
    success: typeof success === 'function' ? success(rows.length) : success,
  });
  // By now the print dialog has gone, which would have covered it.
  if (cut && isSameSession()) showToast(`${cut}. Narrow the list down to get the others.`, 'warning', 8000);
}

async function readWithProgress<Row>(list: Readable<Row>, most: number) {
  const isSameSession = holdSession();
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
    if (isWanted()) showToast(failureText(failure, 'Failed to load the whole list'), 'error');
    return null;
  } finally {
    clearTimeout(waiting);
    progress?.close();
  }
}

/** Rows that are there already, such as the ticked ones. */
export function listOfRows<Row>(data: Row[]): Readable<Row> {
  return { readAll: async () => ({ data, total: data.length }), narrowedBy: { selectedRows: data.length } };
}

/** For a screen that leaves out rows which the service has sent, by filters of its own. */
export function narrowedList<Row>(
  list: Readable<Row>,
  isShown: (row: Row) => boolean,
  filters: object,
): Readable<Row> {
  return {
    narrowedBy: { ...list.narrowedBy, ...filters },
    async readAll(options) {
      // Only of all rows can be told how many are left.
      const { data } = await list.readAll({ ...options, most: undefined });
      const rows = data.filter(isShown);
      return { data: rows, total: rows.length };
    },
  };
}
