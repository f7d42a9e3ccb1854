import type { KeyValueStore } from '../keyValueStore';

const entries = new Map<string, string>();

/** The key-value store in tests: in memory, and cleared with `clear`. */
export const keyValueStore: KeyValueStore & { clear(): void } = {
  getItem: async (key) => entries.get(key) ?? null,
  setItem: async (key, value) => {
    entries.set(key, value);
  },
  removeItem: async (key) => {
    entries.delete(key);
  },
  clear: () => entries.clear(),
};

export const ownStore = keyValueStore;
