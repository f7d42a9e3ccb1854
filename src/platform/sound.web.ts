import { Asset } from 'expo-asset';

export const sound = {
  prepare: async (): Promise<void> => undefined,
  /** Browsers may reject this before the first press. */
  play: (source: number): Promise<void> => new Audio(Asset.fromModule(source).uri).play(),
  vibrate(pattern: number[]) {
    // In browsers, patterns start with a vibration. Before the first press, they would log a warning.
    if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(pattern.slice(1));
  },
};
