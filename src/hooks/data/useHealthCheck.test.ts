import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/platform/testing/appState';
import { onReconnect } from '@/services/core/reconnect';
import { useHealthCheck } from './useHealthCheck';

let askService: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  askService = jest.spyOn(globalThis, 'fetch').mockImplementation(answer(200, { status: 'operational' }));
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const answer = (status: number, body: unknown) => async () =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });
/** No response until the request is aborted. */
const silence: typeof fetch = (_address, options) =>
  new Promise((_resolve, reject) => {
    options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
  });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each([
  [200, { status: 'operational', message: 'All fine', timestamp: '2026-01-02' }, 'healthy', 'All fine'],
  [200, { status: 'maintenance' }, 'degraded', 'Server is running'],
  [200, 'OK', 'healthy', 'Server is running'],
  [503, { message: 'Down' }, 'error', 'HTTP 503'],
])('an answer %i %j counts as %s', async (status, body, healthStatus, message) => {
  askService.mockImplementation(answer(status, body));
  const { result } = renderHook(useHealthCheck);
  expect(result.current).toMatchObject({ healthStatus: null, connectionError: false, isRefreshing: false });
  await pass(1000);
  expect(result.current).toMatchObject({
    healthStatus: { status: healthStatus, message, timestamp: expect.stringMatching(/^\d{4}-\d\d-\d\d/) },
    connectionError: healthStatus === 'error',
    isRefreshing: false,
  });
  const [address, { headers }] = askService.mock.calls[0];
  expect(address).toMatch(/^http.*\/api\/health\/quick$/);
  expect(headers).toEqual({ 'Cache-Control': 'no-cache', Accept: 'application/json' });
});

test('asks every 30 seconds, however long an answer takes, and at once when the app comes back', async () => {
  askService.mockImplementation(silence);
  const { result } = renderHook(useHealthCheck);
  await pass(1000);
  expect(result.current.isRefreshing).toBe(true);
  act(() => appState.become(false));
  expect(askService).toHaveBeenCalledTimes(1);
  act(() => appState.become(true));
  expect(askService).toHaveBeenCalledTimes(2);
  askService.mockImplementation(answer(200, {}));
  await pass(28_999);
  const before = askService.mock.calls.length;
  await pass(1);
  expect(askService).toHaveBeenCalledTimes(before + 1);
});

test('tries again 2, 4 and 8 seconds after each regular check that fails; a success starts anew', async () => {
  askService.mockImplementation(answer(500, {}));
  const { result } = renderHook(useHealthCheck);
  const times: number[] = [];
  for (let second = 1; second <= 45; second++) {
    const before = askService.mock.calls.length;
    await pass(1000);
    if (askService.mock.calls.length > before) times.push(second);
  }
  expect(times).toEqual([1, 3, 7, 15, 30, 32, 36, 44]);

  askService.mockImplementation(answer(200, { status: 'operational' }));
  await act(() => result.current.checkHealth());
  expect(result.current.connectionError).toBe(false);
  askService.mockImplementation(answer(500, {}));
  await act(() => result.current.checkHealth());
  const before = askService.mock.calls.length;
  await pass(2000);
  expect(askService).toHaveBeenCalledTimes(before + 1);
});

test('looks when a load fails, unless the service is known to be away, and repeats it at once and ten seconds later', async () => {
  renderHook(useHealthCheck);
  await pass(1000);
  const [lost, cutOff] = [jest.fn(), jest.fn()];
  const forget = [onReconnect(lost)];
  await pass(0);
  expect(lost).toHaveBeenCalledTimes(1);
  await pass(10_000);
  expect(lost).toHaveBeenCalledTimes(2);

  askService.mockImplementation(answer(503, {}));
  await pass(19_000);
  const before = askService.mock.calls.length;
  forget.push(onReconnect(cutOff));
  await pass(0);
  expect(askService).toHaveBeenCalledTimes(before);
  expect(cutOff).not.toHaveBeenCalled();
  for (const stop of forget) stop();
});

test('gives a request up after 8 seconds, and drops the result once nobody watches', async () => {
  askService.mockImplementation(silence);
  const { result, unmount } = renderHook(useHealthCheck);
  await pass(1000 + 7999);
  expect(result.current.connectionError).toBe(false);
  await pass(1);
  expect(result.current).toMatchObject({ connectionError: true, isRefreshing: false });

  await pass(2000);
  expect(askService).toHaveBeenCalledTimes(2);
  unmount();
  appState.become(true);
  await pass(120_000);
  expect(askService).toHaveBeenCalledTimes(2);
});
