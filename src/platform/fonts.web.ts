import { unloadAsync } from 'expo-font';

/** Has the next load fetch a font anew: one that couldn't be fetched else passes for loaded. */
export function forgetFont(name: string): void {
  unloadAsync(name);
}
