import type { KeyValueStore } from './keyValueStore';

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async (key) => localStorage.removeItem(key),
  onChangeElsewhere(key, listener) {
    window.addEventListener('storage', (event) => {
      if (event.key === key) listener();
    });
  },
};
