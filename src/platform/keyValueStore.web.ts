import type { KeyValueStore } from './keyValueStore';

const storeIn = (place: 'localStorage' | 'sessionStorage'): KeyValueStore => ({
  getItem: async (key) => window[place].getItem(key),
  setItem: async (key, value) => window[place].setItem(key, value),
  removeItem: async (key) => window[place].removeItem(key),
});

export const keyValueStore = storeIn('localStorage');

export const ownStore = storeIn('sessionStorage');
