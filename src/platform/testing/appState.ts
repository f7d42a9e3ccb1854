const listeners = new Set<(isInFront: boolean) => void>();

export const appState = {
  onChange(listener: (isInFront: boolean) => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  /** Plays that the user leaves the app or comes back to it. */
  become(isInFront: boolean) {
    for (const listener of listeners) listener(isInFront);
  },
};
