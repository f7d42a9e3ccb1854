import type { NetworkState } from '../network';

let state: NetworkState = { isConnected: true };
const listeners = new Set<(state: NetworkState) => void>();

export const network = {
  read: jest.fn(async () => state),
  onChange: (listener: (state: NetworkState) => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  /** Simulates a change of the connection. */
  become(next: NetworkState) {
    state = next;
    for (const listener of listeners) listener(state);
  },
};
