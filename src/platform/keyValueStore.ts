import AsyncStorage from '@react-native-async-storage/async-storage';

/** Plain texts kept on the phone, or in the browser. Not for tokens or passwords. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  /** Hears of each change that another tab of the browser makes to an entry. A phone has no tabs. */
  onChangeElsewhere(key: string, listener: () => void): void;
}

export const keyValueStore: KeyValueStore = {
  getItem: (key) => AsyncStorage.getItem(key),
  setItem: (key, value) => AsyncStorage.setItem(key, value),
  removeItem: (key) => AsyncStorage.removeItem(key),
  onChangeElsewhere: () => undefined,
};
