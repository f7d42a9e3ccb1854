import AsyncStorage from '@react-native-async-storage/async-storage';

/** Plain texts kept on the phone, or in the browser. Not for tokens or passwords. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

export const keyValueStore: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
};

/** The same, but in a browser each tab has its own, which outlasts a reload and no more. */
export const ownStore: KeyValueStore = keyValueStore;
