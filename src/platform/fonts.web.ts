import { unloadAsync } from 'expo-font';

/** Clears a font's cache entry: after a failed download, the library would take it for loaded. */
export function forgetFont(name: string): void {
  unloadAsync(name);
}
