import type { KeyValueStore } from '../keyValueStore';

const entries = new Map<string, string>();
const listeners = new Map<string, () => void>();

/** The key-value store in tests: in memory, and cleared with `clear`. */
export const keyValueStore: KeyValueStore & {
  clear(): void;
  /** Simulates a change made in another tab. */
  changeElsewhere(key: string, value: string): void;
} = {
  getItem: async (key) => entries.get(key) ?? null,
  setItem: async (key, value) => {
    entries.set(key, value);
  },
  removeItem: async (key) => {
    entries.delete(key);
  },
  onChangeElsewhere: (key, listener) => listeners.set(key, listener),
  clear: () => entries.clear(),
  changeElsewhere(key, value) {
    entries.set(key, value);
    listeners.get(key)?.();
  },
};

export const ownStore = keyValueStore;
