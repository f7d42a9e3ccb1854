/*
 * Tests how the channel replaces, gives up and resumes connections, with fake timers and with
 * sockets that act only when a test calls their handlers. Each opened socket is added to one list,
 * so its length counts the attempts and its last entry is the current connection.
 */
import { openSocket } from '@/platform/testing/socket';
import { Channel } from './Channel';

/** A connection that only does what the test says: it doesn't even report that it was closed. */
const fakeSocket = () => ({
  readyState: 0,
  send: jest.fn(),
  close: jest.fn(),
  onopen: () => undefined,
  onmessage: (_event: { data: string }) => undefined,
  onclose: (_event: { code: number }) => undefined,
});

let sockets: ReturnType<typeof fakeSocket>[];
let channel: Channel;

/**
 * Plays the service's side of a successful opening. The state has to be 1 before onopen runs,
 * because the channel checks readyState before it sends its waiting messages and first ping.
 */
function acceptLatest() {
  const socket = sockets.at(-1);
  if (!socket) throw new Error('No connection was opened');
  socket.readyState = 1;
  socket.onopen();
  return socket;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  sockets = [];
  // This has to be in place before setToken() below, which connects at once.
  openSocket.mockImplementation(() => {
    const socket = fakeSocket();
    sockets.push(socket);
    return socket as unknown as WebSocket;
  });
  channel = new Channel();
  channel.setToken('a token that is long enough', { tenantId: 'shop', subLocationId: null });
});

afterEach(() => {
  channel.endSession();
  jest.useRealTimers();
});

test('a channel stays while its pings are answered, and is replaced at the second beat without an answer', () => {
  const first = acceptLatest();
  for (let beat = 0; beat < 3; beat++) {
    jest.advanceTimersByTime(30_000);
    expect(first.send).toHaveBeenLastCalledWith('{"type":"ping","payload":{}}');
    first.onmessage({ data: '{"type":"pong"}' });
  }
  jest.advanceTimersByTime(59_999);
  expect(first.close).not.toHaveBeenCalled();
  // The last millisecond completes the second silent beat, and the 2000 more let the first
  // reconnection delay pass, so that a second socket exists.
  jest.advanceTimersByTime(1 + 2000);
  expect(first.close).toHaveBeenCalled();

  acceptLatest();
  // The replaced socket reports its end late. That must neither close its successor nor open a
  // third connection.
  first.onclose({ code: 1000 });
  expect(sockets).toHaveLength(2);
  expect(channel.getState()).toBe('connected');
});

test('a service that never answers is given up after ten tries, and tried anew once it is known to answer', () => {
  jest.advanceTimersByTime(3_600_000);
  expect(sockets).toHaveLength(10);
  expect(channel.getState()).toBe('failed');

  channel.wake();
  // The second call does nothing, since the first has already moved the state from 'failed' to
  // 'connecting'.
  channel.wake();
  expect(sockets).toHaveLength(11);
  acceptLatest();
  channel.wake();
  expect(sockets).toHaveLength(11);
});

test('nothing wakes a channel that was closed on purpose, or whose token was refused', () => {
  for (let refusal = 0; refusal < 3; refusal++) {
    // Each connection opens before it is refused, which shows that opening alone doesn't reset the
    // count of refusals.
    acceptLatest().onclose({ code: 1008 });
    jest.advanceTimersByTime(3000);
  }
  channel.wake();
  expect(channel.getState()).toBe('auth_failed');
  channel.disconnect();
  channel.wake();
  expect(sockets).toHaveLength(3);
});
