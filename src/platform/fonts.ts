import { unloadAsync } from 'expo-font';

/** Has a font that couldn't be fetched asked for anew: until then it passes for loaded. */
export const forgetFont = (name: string): Promise<void> => unloadAsync(name);
