import { Asset } from 'expo-asset';

export const sound = {
  prepare: async (): Promise<void> => undefined,
  /** A browser may refuse before the first press. */
  play: (source: number): Promise<void> => new Audio(Asset.fromModule(source).uri).play(),
  vibrate(pattern: number[]) {
    // A browser's pattern begins with a vibration, and it complains of one before the first press.
    if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(pattern.slice(1));
  },
};
