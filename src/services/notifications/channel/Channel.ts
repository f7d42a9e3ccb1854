/*
 * Holds one WebSocket at a time and moves it through opening, heartbeat, loss and reconnection. A
 * token starts connect(), which checks whether a connection is allowed and then calls open(); the
 * socket's events lead to opened(), receive() or closed(), and closed() either schedules another
 * attempt or stops. A single timer serves all phases, so starting one phase cancels the wait of
 * the one before. State changes and incoming messages reach listeners through the base class, and
 * messages that can't be sent wait in a queue.
 */
import { extractBareJwt } from '@/domain/session/session';
import { type NetworkState, network } from '@/platform/network';
import { openSocket } from '@/platform/socket';
import { config } from '@/services/core/addresses/config';
import { withQuery } from '@/services/core/path';
import type { Place } from '@/services/core/place';
import { timeSince } from '@/utils/values/dates';
import { isRecord, readJson, readRecord, readText } from '@/utils/values/records';
import { ChannelEvents, type Payload } from './ChannelEvents';

export interface SocketMessage {
  type: string;
  payload?: Payload;
  timestamp?: number;
}

const MAX_RECONNECT_ATTEMPTS = 10;
const MAX_AUTH_FAILURES = 3;
const MOST_QUEUED = 100;
/**
 * setToken() ignores anything shorter and keeps the token it already has.
 */
const SHORTEST_TOKEN = 11;

const OPEN_TIMEOUT = 10_000;
const LONGEST_SILENCE = 45_000;
const LONGEST_DELAY = 30_000;
const DELAY_AFTER_REFUSAL = 3000;

const OPEN = 1;
const NORMAL_CLOSURE = 1000;
/**
 * The WebSocket standard reserves 1006 for reporting and doesn't let close() send it. It is only
 * passed to closed() here, which closes the socket without a code.
 */
const BROKEN = 1006;
const TOKEN_REFUSED = 1008;

/** Keeps a connection to the service open: it sends pings, follows the network's state and reconnects. */
export class Channel extends ChannelEvents {
  /**
   * Null when no connection is open or being opened. Handlers compare their own socket with this
   * field to tell whether they still count.
   */
  private socket: WebSocket | null = null;
  private token: string | null = null;
  private place: Place | null = null;
  /** Shared by connecting, heartbeat and reconnecting, only one of which happens at a time. */
  private timer?: ReturnType<typeof setTimeout>;
  private reconnectAttempts = 0;
  /**
   * Only a pong, a new token or enableAutoConnect() resets this; a connection that merely opens
   * doesn't.
   */
  private authFailureCount = 0;
  /**
   * False after disconnect() and endSession(). A token set in the meantime is stored but doesn't
   * connect until enableAutoConnect() or forceConnect() is called.
   */
  private autoConnectEnabled = true;
  private isDeviceOnline = true;
  private messageQueue: SocketMessage[] = [];
  private lastPongTime = 0;

  constructor() {
    super();
    this.log('WebSocket service initialized');
    // The first reading and later changes share this handler. If the reading fails, the device
    // still counts as online.
    const follow = (reading: NetworkState) => this.followNetwork(reading);
    network.read().then(follow, () => this.log('The network could not be read'));
    network.onChange(follow);
  }

  /** @param place of the token's user */
  setToken(text: string, place = this.place) {
    const token = extractBareJwt(text) ?? '';
    if (token.length < SHORTEST_TOKEN) return;
    this.token = token;
    this.place = place;
    this.authFailureCount = 0;
    this.log('Token updated');
    // An open connection isn't replaced: it keeps the token it was opened with, and the new one is
    // used from the next connection on.
    if (!this.autoConnectEnabled || this.state === 'connected') return;
    this.log('Auto-connecting after token update...');
    this.reconnectAttempts = 0;
    this.connect();
  }

  getToken = () => this.token;
  isConnected = () => this.socket?.readyState === OPEN;

  connect() {
    this.log('connect() called');
    if (!this.isDeviceOnline) return this.warn('Cannot connect: device offline', 'offline');
    if (this.isConnected()) {
      this.log('Already connected');
      return this.setState('connected');
    }
    // A socket that exists but isn't open is still connecting or closing. A second one beside it
    // would take over the field and leave the first without an owner.
    if (this.socket) return this.log('Already connecting, skipping');
    if (!this.autoConnectEnabled) return this.log('Manual disconnect in effect');
    if (this.reconnectAttempts >= MAX_RECONNECT_ATTEMPTS)
      return this.warn('Max reconnect attempts reached', 'failed');
    if (!this.token) return this.warn('No token available', 'failed');
    this.open(this.token);
  }

  disconnect() {
    this.log('Manual disconnect');
    // drop() silences the socket, so closed() doesn't run: listeners see the state change, but
    // subscribers to 'disconnected' get no event.
    this.autoConnectEnabled = false;
    this.drop(NORMAL_CLOSURE, 'Client disconnect');
    this.messageQueue = [];
    this.reconnectAttempts = 0;
    this.setState('disconnected');
  }

  /** Removes everything that could reopen the former user's channel. */
  endSession() {
    this.disconnect();
    this.token = null;
    this.place = null;
  }

  forceConnect() {
    this.log('Force connect...');
    // Without this, connect() would return early because of the existing socket.
    this.drop();
    this.reconnectAttempts = 0;
    this.enableAutoConnect();
  }

  /** Called when the service responds again: retries if the channel had given up. */
  wake() {
    // A normal closure leaves 'disconnected' with no retry planned, so it counts as well.
    // 'auth_failed' doesn't, since the same token would be tried again.
    const hasGivenUp = this.state === 'failed' || this.state === 'disconnected';
    if (!hasGivenUp || !this.autoConnectEnabled || !this.token) return;
    this.reconnectAttempts = 0;
    this.connect();
  }

  enableAutoConnect() {
    this.autoConnectEnabled = true;
    this.authFailureCount = 0;
    this.log('Auto-connect enabled');
    if (this.token) this.connect();
  }

  disableAutoConnect() {
    // An open connection stays open, but it isn't renewed once it ends.
    this.autoConnectEnabled = false;
    this.log('Auto-connect disabled');
  }

  /**
   * Messages that can't be sent wait for the next connection. If there are too many, the oldest are dropped.
   */
  send(message: string | SocketMessage, given?: Payload) {
    const { type, payload = {} } = typeof message === 'string' ? { type: message, payload: given } : message;
    // A write that throws returns false, so the message goes to the queue as if there had been no
    // connection.
    if (this.isConnected() && this.write({ type, payload, timestamp: Date.now() })) return;
    // The timestamp is left out because send() sets it anew when the message really goes out. With
    // 100 messages waiting, a 101st pushes out the first.
    this.messageQueue = [...this.messageQueue, { type, payload }].slice(-MOST_QUEUED);
    if (this.autoConnectEnabled && this.token) this.connect();
  }

  getStats = () => ({
    state: this.state,
    hasToken: this.token !== null,
    tokenLength: this.token?.length ?? 0,
    isConnected: this.isConnected(),
    reconnectAttempts: this.reconnectAttempts,
    authFailureCount: this.authFailureCount,
    queueSize: this.messageQueue.length,
    socketState: this.socket?.readyState ?? null,
    manualDisconnect: !this.autoConnectEnabled,
    autoConnectEnabled: this.autoConnectEnabled,
    isDeviceOnline: this.isDeviceOnline,
    diagnostics: this.getDiagnostics().slice(-10),
  });
  /**
   * Fields are initialised in order, so this has to stay below getStats.
   */
  getConnectionStats = this.getStats;

  private address(token: string): string {
    const { tenantId, subLocationId } = this.place ?? {};
    // A branch is sent as subLocationId with its tenant as parentTenantId; without a branch, the
    // tenant's id goes under its own name.
    const ids = subLocationId ? { subLocationId, parentTenantId: tenantId } : { tenantId };
    // The configured address may end in slashes, in "/support" or in both: "host", "host/" and
    // "host/support/" all become "host/support".
    return withQuery(`${config.ws_url.replace(/(\/support)?\/*$/, '')}/support`, { token, ...ids });
  }

  private open(token: string) {
    this.log(`Connecting to: ${this.address('***TOKEN***')}`);
    this.setState('connecting');
    try {
      this.socket = openSocket(this.address(token));
    } catch {
      // The platform's message may include the URL, and with it the token.
      this.warn('Create failed', 'failed');
      return this.scheduleReconnect();
    }
    // The handlers keep this socket as a constant. Once the field holds another socket or null,
    // they ignore their events, so a late close can't tear down the successor.
    const { socket } = this;
    const whileCurrent =
      <Event>(hear: (event: Event) => void) =>
      (event: Event) =>
        socket === this.socket && hear(event);
    socket.onopen = whileCurrent(() => this.opened());
    socket.onmessage = whileCurrent(({ data }) => this.receive(readJson(String(data))));
    socket.onclose = whileCurrent(({ code, reason }) => this.closed(code, reason));
    socket.onerror = whileCurrent((error) => {
      this.warn('WebSocket error');
      this.emit('error', { error });
    });
    // opened() replaces this timer with the heartbeat. If the socket never opens, the attempt ends
    // here and counts as a broken connection.
    this.after(OPEN_TIMEOUT, () => this.giveUp('Connection timeout (10s)'));
  }

  private opened() {
    this.log('WebSocket CONNECTED!');
    this.reconnectAttempts = 0;
    // The silence is measured from the opening. Otherwise the first beat would compare with the
    // previous connection's last pong, or with 0, and give up at once.
    this.lastPongTime = Date.now();
    this.setState('connected');
    this.keepAlive();
    // Emptying the queue first lets send() put a message back if writing fails, without this loop
    // meeting it again.
    const waiting = this.messageQueue.splice(0);
    if (waiting.length > 0) this.log(`Flushing ${waiting.length} messages`);
    for (const message of waiting) this.send(message);
    this.send('ping', { timestamp: Date.now() });
    this.emit('connected', {});
  }

  /**
   * Each beat checks the silence before it pings. With beats every 30 s and the last pong at 0 s,
   * the beat at 30 s is within the 45 s allowed and pings again; the one at 60 s gives up.
   */
  private keepAlive() {
    this.after(config.websocket.heartbeatInterval, () => {
      if (timeSince(this.lastPongTime) > LONGEST_SILENCE) return this.giveUp('Heartbeat timeout');
      if (this.isConnected()) this.write({ type: 'ping', payload: {} });
      this.keepAlive();
    });
  }

  private receive(frame: unknown) {
    // Frames that aren't records, such as a plain number or a list, are skipped without an event.
    if (!isRecord(frame)) return;
    const type = readText(frame.type);
    const payload = readRecord(frame.payload);
    if (type === 'pong') {
      this.lastPongTime = Date.now();
      // The channel also opens with an invalid token: only a response shows that it was accepted.
      this.authFailureCount = 0;
      return;
    }
    if (type === 'welcome') this.log(readText(payload.message) || 'Connected to server');
    if (type === 'NEW_NOTIFICATION')
      this.log(
        `New notification received: ${readText(readRecord(payload.notification).title) || 'Notification'}`,
      );
    // Messages are passed on under the type the service gave them, unknown ones included. A pong
    // never gets here.
    this.emit(type, payload);
  }

  /** The platform reports the end of a dead connection late or as a normal one, so this doesn't wait. */
  private giveUp(why: string) {
    this.warn(why);
    this.closed(BROKEN, why);
  }

  private closed(code: number, reason: string) {
    // This comes first so that the field is empty when the next connect() checks it, and so that
    // the old socket can't report its end a second time.
    this.drop();
    this.log(`Closed: Code ${code}, Reason: ${reason || 'none'}`);
    if (code === TOKEN_REFUSED) return this.refused();
    this.setState('disconnected');
    this.emit('disconnected', { code, reason });
    if (code === NORMAL_CLOSURE) this.log('Normal closure');
    else this.scheduleReconnect();
  }

  private refused() {
    this.authFailureCount += 1;
    this.warn(`Auth failed (${this.authFailureCount}/${MAX_AUTH_FAILURES})`, 'disconnected');
    // The first two refusals are retried after 3 s each. The third plans nothing more, and wake()
    // leaves that state alone too.
    if (this.authFailureCount < MAX_AUTH_FAILURES) return this.scheduleReconnect(DELAY_AFTER_REFUSAL);
    this.warn('Max auth failures reached, waiting for new token', 'auth_failed');
  }

  private scheduleReconnect(given?: number) {
    if (!this.autoConnectEnabled) return;
    // No timer runs while the device is offline; followNetwork() connects when the network is
    // back.
    if (!this.isDeviceOnline) return this.setState('offline');
    // The delay grows by half with each attempt, counted before the increase below. With a
    // reconnectDelay of 2000 it is 2 s, 3 s, 4.5 s and so on; the eighth would be 34 s and is cut
    // to 30 s.
    const delay =
      given ?? Math.min(config.websocket.reconnectDelay * 1.5 ** this.reconnectAttempts, LONGEST_DELAY);
    this.reconnectAttempts += 1;
    this.log(`Reconnect in ${Math.round(delay / 1000)}s (attempt ${this.reconnectAttempts})`);
    this.setState('reconnecting');
    this.after(delay, () => this.connect());
  }

  private followNetwork({ isConnected }: NetworkState) {
    // Any value but true, such as null, counts as offline. A repeated reading changes nothing, so
    // it can't reset the attempts.
    if (this.isDeviceOnline === (isConnected === true)) return;
    this.isDeviceOnline = isConnected === true;
    if (!this.isDeviceOnline) {
      this.log('Device went offline — surfacing OFFLINE state');
      // The socket is kept. If it has survived when the network returns, connect() finds it open
      // and just restores 'connected'.
      return this.setState('offline');
    }
    this.log('Device back online — reconnecting');
    if (!this.autoConnectEnabled || !this.token) return;
    this.reconnectAttempts = 0;
    this.connect();
  }

  /**
   * Callers check isConnected() first: with no socket, nothing would be sent and the result would
   * still be true.
   */
  private write(message: SocketMessage): boolean {
    return this.guard('Send failed', () => this.socket?.send(JSON.stringify(message)));
  }

  private after(delay: number, step: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(step, delay);
  }

  /** Closes the connection and ignores all its later events. */
  private drop(code?: number, reason?: string) {
    const { socket } = this;
    clearTimeout(this.timer);
    // The field is cleared before close(), so that even an event raised during that call is
    // ignored.
    this.socket = null;
    this.guard('Close failed', () => socket?.close(code, reason));
  }
}
