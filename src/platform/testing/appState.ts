let isInFront = true;
const listeners = new Set<(isInFront: boolean) => void>();

export const appState = {
  isInFront: () => isInFront,
  onChange(listener: (isInFront: boolean) => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  /** Simulates that the user leaves the app or returns to it. */
  become(state: boolean) {
    isInFront = state;
    for (const listener of listeners) listener(state);
  },
};
