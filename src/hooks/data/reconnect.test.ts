import { act, renderHook } from '@testing-library/react-native';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { useLoad } from '@/hooks/data/useLoad';
import { network } from '@/platform/testing/network';
import { noteConnection, noteSilence } from '@/services/core/reconnect';
import { createFeatureStore } from '@/stores/core/featureStore';
import { ServiceError } from '@/utils/failures/failures';

const become = (isConnected: boolean) => act(async () => network.become({ isConnected }));
const cutOff = () => new ServiceError('No internet connection', 'offline');

test('what a gap in the network made fail is loaded once it has closed, and nothing else', async () => {
  const ask = jest.fn().mockRejectedValueOnce(cutOff()).mockResolvedValue('rows');
  const load = jest
    .fn()
    .mockRejectedValueOnce(cutOff())
    .mockResolvedValue({ data: [{ id: 'a' }], total: 1 });
  const refused = jest.fn().mockRejectedValue(new ServiceError('Not today', 'http_error', 400));
  const question = jest.fn().mockRejectedValueOnce(cutOff()).mockResolvedValue(1);
  const send = jest.fn().mockRejectedValue(cutOff());
  const useShelves = createFeatureStore<{ count(): Promise<void>; add(): Promise<unknown> }>(
    (_set, _get, run) => ({
      count: () => run.load({ queryKey: 'count', request: question }),
      add: () => run.change({ request: send }),
    }),
  );

  await become(false);
  const { result } = renderHook(() => ({
    answer: useLoad('one', ask),
    list: usePagedList({ source: 'shop', load, filters: {} }),
    refusal: useLoad('two', refused),
  }));
  await act(async () => {
    await useShelves.getState().count();
    await useShelves
      .getState()
      .add()
      .catch(() => undefined);
  });
  expect(result.current.answer.failure).not.toBeNull();

  await become(true);
  await become(true);
  expect(result.current.answer).toMatchObject({ data: 'rows', failure: null });
  expect(result.current.list).toMatchObject({ rows: [{ id: 'a' }], failure: null });
  expect([ask, load, question, refused, send].map(({ mock }) => mock.calls.length)).toEqual([2, 2, 2, 1, 1]);
});

test('a load that an outage between two checks has cut off is tried once more, then waits for its user', async () => {
  const ask = jest.fn(async () => {
    noteSilence(Date.now());
    throw new ServiceError('No response', 'server_unreachable');
  });
  // The first test has just had its retry.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  const { result } = renderHook(() => useLoad('one', ask));
  await act(async () => {});
  expect(result.current.failure).not.toBeNull();
  for (const _check of [1, 2]) await act(async () => noteConnection(true));
  expect(ask).toHaveBeenCalledTimes(2);
  jest.restoreAllMocks();
});
