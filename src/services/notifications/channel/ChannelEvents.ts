/**
 * Keeps the channel's state, its subscribers by event name, its state listeners and a log of the
 * latest 100 lines, for a subclass that drives the connection. The subclass reports through
 * emit(), setState(), log() and warn(). Callbacks run through guard(), so one that throws is
 * logged and the rest still run.
 */
export type ConnectionState =
  'disconnected' | 'connecting' | 'connected' | 'reconnecting' | 'failed' | 'auth_failed' | 'offline';

export type Payload = Record<string, unknown>;
type Callback = (payload: Payload) => void;

const MOST_LINES = 100;

/** The channel's subscriptions, state and diagnostic log. */
export class ChannelEvents {
  protected state: ConnectionState = 'disconnected';
  private subscriptions = new Map<string, Set<Callback>>();
  private stateListeners = new Set<(state: ConnectionState) => void>();
  private diagnostics: string[] = [];

  on(name: string, callback: Callback): () => void {
    // Callbacks are kept in a set: adding the same one twice under a name calls it once per event,
    // and a single off() removes it.
    this.subscriptions.set(name, (this.subscriptions.get(name) ?? new Set<Callback>()).add(callback));
    return () => this.off(name, callback);
  }

  /**
   * Without a callback, this removes all subscriptions to the name, including those of other
   * subscribers.
   */
  off(name: string, callback?: Callback) {
    if (callback) this.subscriptions.get(name)?.delete(callback);
    else this.subscriptions.delete(name);
  }

  onStateChange = (listener: (state: ConnectionState) => void): (() => void) => {
    this.stateListeners.add(listener);
    // A new listener hears the current state at once and needn't ask for it separately.
    this.guard('State listener error', () => listener(this.state));
    return () => this.stateListeners.delete(listener);
  };
  onConnectionStateChange = this.onStateChange;

  getState = () => this.state;
  getConnectionState = this.getState;

  getDiagnostics = () => [...this.diagnostics];

  clearDiagnostics() {
    this.diagnostics = [];
  }

  protected emit(name: string, payload: Payload) {
    // The loop runs over a copy, so callbacks may subscribe or unsubscribe during the event
    // without changing who receives it.
    for (const callback of [...(this.subscriptions.get(name) ?? [])])
      this.guard(`Handler error for ${name}`, () => callback(payload));
  }

  protected setState(state: ConnectionState) {
    if (state === this.state) return;
    this.state = state;
    for (const listener of [...this.stateListeners])
      this.guard('State listener error', () => listener(state));
  }

  protected log(text: string) {
    this.diagnostics = [...this.diagnostics, `[${new Date().toISOString()}] ${text}`].slice(-MOST_LINES);
  }

  /**
   * Without a given state the current one is kept, and setState() then notifies nobody. That stops
   * a failing state listener from setting off another round of calls through guard().
   */
  protected warn(text: string, state = this.state) {
    this.log(text);
    console.warn(`[WS] 💥 ${text}`);
    this.setState(state);
  }

  /** Runs a step and logs its errors, which must not stop the others. Returns whether it succeeded. */
  protected guard(what: string, step: () => void): boolean {
    try {
      step();
      return true;
    } catch (failure) {
      this.warn(`${what}: ${failure}`);
      return false;
    }
  }
}
