import { act, renderHook } from '@testing-library/react-native';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useLoad } from '@/hooks/data/useLoad';
import { network } from '@/platform/testing/network';
import { noteConnection, readPatiently } from '@/services/core/reconnect';
import { createFeatureStore } from '@/stores/core/featureStore';
import { ServiceError } from '@/utils/failures/failures';

const become = (isConnected: boolean) => act(async () => network.become({ isConnected }));
const check = (isThere: boolean) => act(async () => noteConnection(isThere));
const cutOff = () => new ServiceError('No internet connection', 'offline');
const failing = () => jest.fn().mockRejectedValue(cutOff());

/** One load of each kind: a hook's, a list's and a store's. */
async function openScreen(ask: jest.Mock, load: jest.Mock, question: jest.Mock) {
  const useShelves = createFeatureStore<{ count(): Promise<void>; add(send: jest.Mock): Promise<unknown> }>(
    (_set, _get, run) => ({
      count: () => run.load({ slot: 'count', request: question }),
      add: (send) => run.change({ request: send }),
    }),
  );
  const { result } = renderHook(() => ({
    answer: useLoad('one', ask),
    list: usePagedList({ source: 'shop', load, filters: {} }),
  }));
  await act(useShelves.getState().count);
  return { result, useShelves, calls: () => [ask, load, question].map(({ mock }) => mock.calls.length) };
}

test('what a gap in the network made fail is loaded once it has closed, and nothing else', async () => {
  const refused = jest.fn().mockRejectedValue(new ServiceError('Not today', 'http_error', 400));
  const send = failing();
  await become(false);
  const { result, useShelves, calls } = await openScreen(
    jest.fn().mockRejectedValueOnce(cutOff()).mockResolvedValue('rows'),
    jest
      .fn()
      .mockRejectedValueOnce(cutOff())
      .mockResolvedValue({ data: [{ id: 'a' }], total: 1 }),
    jest.fn().mockRejectedValueOnce(cutOff()).mockResolvedValue(1),
  );
  renderHook(() => useLoad('two', refused));
  await act(() =>
    useShelves
      .getState()
      .add(send)
      .catch(() => undefined),
  );
  expect(result.current.answer.failure).not.toBeNull();

  await become(true);
  await become(true);
  expect(result.current.answer).toMatchObject({ data: 'rows', failure: null });
  expect(result.current.list).toMatchObject({ rows: [{ id: 'a' }], failure: null });
  expect(useShelves.getState().networkError).toBeNull();
  expect(calls()).toEqual([2, 2, 2]);
  for (const { mock } of [refused, send]) expect(mock.calls).toHaveLength(1);
});

test('without an outage a failed load is repeated once, whatever else fails, and again after the next one', async () => {
  const { calls } = await openScreen(failing(), failing(), failing());
  for (const _check of [1, 2]) await check(true);
  expect(calls()).toEqual([2, 2, 2]);

  const other = failing();
  renderHook(() => useLoad('other', other));
  for (const _check of [1, 2]) await check(true);
  expect(other).toHaveBeenCalledTimes(2);
  expect(calls()).toEqual([2, 2, 2]);

  for (const isThere of [false, true, true, true]) await check(isThere);
  expect(calls()).toEqual([4, 4, 4]);
});

test('a repeat leaves what is on screen as it is until its answer, unless its user asks, too', async () => {
  const answers: (() => void)[] = [];
  const slow = (answer: unknown, load = jest.fn()) =>
    load
      .mockRejectedValueOnce(cutOff())
      .mockImplementation(() => new Promise((resolve) => answers.push(() => resolve(answer))));
  const page = { data: [{ id: 'a' }], total: 1 };
  const { result, useShelves } = await openScreen(
    slow('rows'),
    slow(page, jest.fn().mockResolvedValueOnce(page)),
    slow(1),
  );
  await act(async () => result.current.list.refresh());
  const shown = () => JSON.stringify([result.current, useShelves.getState()]);
  const before = shown();
  await check(true);
  expect(answers).toHaveLength(3);
  expect(shown()).toBe(before);

  await act(async () => {
    result.current.answer.reload();
    result.current.list.refresh();
    useShelves.getState().count();
  });
  expect(result.current).toMatchObject({ answer: { isLoading: true }, list: { isStale: true } });
  expect(useShelves.getState().loading).toBe(true);

  await act(async () => {
    for (const answer of answers) answer();
  });
  expect(result.current).toMatchObject({
    answer: { data: 'rows', isLoading: false },
    list: { rows: [{ id: 'a' }], failure: null, isLoading: false },
  });
  expect(useShelves.getState()).toMatchObject({ loading: false, error: null });
});

test('without rows, a repeat is shown as loading: another try would only start anew', async () => {
  const load = jest
    .fn()
    .mockRejectedValueOnce(cutOff())
    .mockReturnValue(new Promise(() => undefined));
  const { result } = renderHook(() => usePagedList({ source: 'shop', load, filters: {} }));
  await act(async () => {});
  await check(true);
  expect(result.current).toMatchObject({ isLoading: true, failure: { networkError: 'offline' } });
});

test('a repeat that has brought only a part is shown as loading', async () => {
  const ask = jest
    .fn()
    .mockRejectedValueOnce(cutOff())
    .mockImplementation(({ show }) => {
      show('part');
      return new Promise(() => undefined);
    });
  const { result } = renderHook(() => useLoad('one', ask));
  await act(async () => {});
  await check(true);
  expect(result.current).toMatchObject({ data: 'part', isLoading: true });
});

test('a load that fails for longer than a short disturbance is repeated once more', async () => {
  const { calls } = await openScreen(failing(), failing(), failing());
  await check(true);
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 15_000);
  for (const _check of [1, 2]) await check(true);
  expect(calls()).toEqual([3, 3, 3]);
  later.mockRestore();
});

test('a load that is under way again is left alone, also after an outage, and repeated if it fails', async () => {
  const cuts: (() => void)[] = [];
  const hang = () =>
    new Promise((_resolve, reject) => {
      cuts.push(() => reject(cutOff()));
    });
  const slow = () => jest.fn().mockRejectedValueOnce(cutOff()).mockImplementation(hang);
  const { result, useShelves, calls } = await openScreen(slow(), slow(), slow());
  await act(async () => {
    result.current.answer.reload();
    result.current.list.refresh();
    useShelves.getState().count();
  });
  for (const isThere of [true, false, true]) await check(isThere);
  expect(calls()).toEqual([2, 2, 2]);

  await act(async () => {
    for (const cut of cuts) cut();
  });
  await check(true);
  expect(calls()).toEqual([3, 3, 3]);
});

test('who reads patiently outlasts a long outage, and the seconds until its end carries data', async () => {
  jest.useFakeTimers();
  const read = failing();
  const onOutage = jest.fn();
  noteConnection(false);
  const answer = readPatiently(read, { onOutage, isWanted: () => true });
  await jest.advanceTimersByTimeAsync(70_000);
  noteConnection(true);
  await jest.advanceTimersByTimeAsync(3000);
  read.mockResolvedValue('rice');
  await jest.advanceTimersByTimeAsync(1000);
  expect(await answer).toBe('rice');
  expect(onOutage).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
