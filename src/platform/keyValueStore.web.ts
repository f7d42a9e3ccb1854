import type { KeyValueStore } from './keyValueStore';

const storeIn = (place: 'localStorage' | 'sessionStorage') => ({
  getItem: async (key: string) => window[place].getItem(key),
  setItem: async (key: string, value: string) => window[place].setItem(key, value),
  removeItem: async (key: string) => window[place].removeItem(key),
});

export const ownStore = storeIn('sessionStorage');

export const keyValueStore: KeyValueStore = {
  ...storeIn('localStorage'),
  onChangeElsewhere(key, listener) {
    window.addEventListener('storage', (event) => {
      if (event.key === key) listener();
    });
  },
};
