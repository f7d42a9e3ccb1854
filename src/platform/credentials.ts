import * as SecureStore from 'expo-secure-store';

/** The phone's encrypted store for tokens and passwords. */
export const credentials = {
  read: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  write: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
