import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { onReconnect } from '@/services/core/reconnect';
import { webSocketService } from '@/services/notifications/channel/webSocket.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useNotificationSession } from './useNotificationSession';

const service = testing(API_CONFIG.BASE_URL);

beforeEach(async () => {
  const user = userOf(await service.createBusiness({ products: 0, branch: false }), 'manager');
  await useAuthStore.getState().login(user.email, user.password);
  jest.useFakeTimers();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('while the channel is open, the page only follows a new count, or after five minutes', async () => {
  let unread = 1;
  let pages = 0;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    if (String(address).includes('/notifications?')) pages += 1;
    return new Response(JSON.stringify({ unread, total: 0, data: [] }));
  });
  const isConnected = jest.spyOn(webSocketService, 'isConnected').mockReturnValue(true);
  async function pagesAfter(minutes: number) {
    pages = 0;
    await act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));
    return pages;
  }

  const { unmount } = renderHook(useNotificationSession);
  await pagesAfter(1);
  expect(await pagesAfter(3)).toBe(0);
  unread = 2;
  expect(await pagesAfter(4)).toBe(1);
  expect(await pagesAfter(10)).toBe(2);
  isConnected.mockReturnValue(false);
  expect(await pagesAfter(1)).toBe(2);
  unmount();
});

test('what failed while nothing was counted is loaded again once something is', async () => {
  let status = 200;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{"unread":1}', { status }));
  const { unmount } = renderHook(useNotificationSession);
  const polls = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 30_000));
  await polls(1);
  const retry = jest.fn();
  const stopWaiting = onReconnect(retry);
  status = 503;
  await polls(3);
  expect(retry).not.toHaveBeenCalled();
  status = 200;
  await polls(3);
  expect(retry).toHaveBeenCalledTimes(1);
  stopWaiting();
  unmount();
});
