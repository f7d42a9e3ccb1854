import { type ReadOptions, readRows } from '@/services/core/listPage';
import { useOverlays } from '@/stores/ui/overlays';
import type { Coverage } from '@/utils/documents/documentPage';
import { endSessionScope } from '@/utils/sessionScope';
import { narrowedList, sendList } from './sendList';

/** A list of numbers whose requests are answered by the test. */
function listOf(total: number) {
  const waiting: (() => void)[] = [];
  const answerAll = () => {
    for (const answer of waiting.splice(0)) answer();
  };
  const askPage = async ({ page, limit }: { page: number; limit: number }) => {
    await new Promise<void>((resolve) => waiting.push(resolve));
    const size = Math.min(limit, total - (page - 1) * limit);
    return { data: Array.from({ length: size }, (_, at) => ({ id: (page - 1) * limit + at })), total };
  };
  return { answerAll, readAll: (options: ReadOptions) => readRows(askPage, options) };
}

type Rows = { id: number }[];
const send = jest.fn((_rows: Rows, _options: object) => undefined);
const dialog = () => useOverlays.getState().dialogs[0];

beforeEach(() => {
  jest.useFakeTimers();
  send.mockClear();
});
afterEach(() => jest.useRealTimers());

async function finish(list: ReturnType<typeof listOf>, sending: Promise<void>) {
  let isDone = false;
  sending.then(() => (isDone = true));
  while (!isDone) {
    list.answerAll();
    await jest.advanceTimersByTimeAsync(1);
  }
}

test.each([
  ['file', 3244, 3244, undefined],
  ['paper', 3244, 1000, 'First 1,000 of 3,244'],
  ['paper', 1000, 1000, undefined],
] as const)('on %s, %d rows come as %d', async (form, total, sent, coverage) => {
  const list = listOf(total);
  await finish(list, sendList(list, { form }, send));
  expect(send).toHaveBeenCalledWith(
    expect.objectContaining({ length: sent }),
    expect.objectContaining({ coverage }),
  );
});

test('what a screen leaves out counts neither as sent nor as missing', async () => {
  const list = listOf(12_500);
  const even = narrowedList(list, ({ id }: { id: number }) => id % 2 === 0, { onlyEven: true });
  await finish(list, sendList(even, { form: 'paper' }, send));
  expect(send.mock.calls[0]?.[0].at(-1)).toEqual({ id: 1998 });
  expect(send.mock.calls[0]?.[1]).toMatchObject({ coverage: 'Only even · First 1,000 of 6,250' });
});

test('a paper names whatever narrows its list beside the period, a file only what was cut off', async () => {
  const narrowedBy = {
    search: 'ann',
    startDate: '2026-03-01',
    status: '',
    paymentType: 'cash',
    lowStock: true,
  };
  for (const form of ['paper', 'file'] as const) {
    const list = { ...listOf(1), narrowedBy };
    await finish(list, sendList(list, { form }, send));
  }
  const [paper, file] = send.mock.calls.map(([, options]) => (options as Coverage).coverage);
  expect(paper).toBe('Search: ann, Payment type: cash, Low stock');
  expect(file).toBeUndefined();
});

test('paper and file say what the rows lack', async () => {
  const list = { readAll: async () => ({ data: [{ id: 1 }], total: 1, lacks: 'Without credit' }) };
  for (const form of ['paper', 'file'] as const) await sendList(list, { form }, send);
  expect(send.mock.calls.map(([, options]) => (options as Coverage).coverage)).toEqual(
    Array(2).fill('Without credit'),
  );
});

test("a list that comes after its user's session is sent to nobody", async () => {
  const list = listOf(20);
  const sending = sendList(list, { form: 'paper' }, send);
  endSessionScope();
  await jest.advanceTimersByTimeAsync(1000);
  expect(dialog()).toBeUndefined();
  await finish(list, sending);
  expect(send).not.toHaveBeenCalled();
});

test('a part of the list is never sent: not after "Cancel", and not after a failure', async () => {
  const list = listOf(900);
  const cancelled = sendList(list, { form: 'paper' }, send);
  await jest.advanceTimersByTimeAsync(1000);
  list.answerAll();
  await jest.advanceTimersByTimeAsync(1);
  expect(dialog()).toMatchObject({ confirmText: 'Cancel', message: '100 of 900' });
  dialog()?.answer(true);
  await finish(list, cancelled);

  await sendList({ readAll: () => Promise.reject(new Error('Busy')) }, { form: 'file' }, send);
  expect(useOverlays.getState().toasts.at(-1)).toMatchObject({ message: 'Busy', type: 'error' });
  expect(dialog()).toBeUndefined();
  expect(send).not.toHaveBeenCalled();
});
