/** In a browser: whether the tab is visible. Locking the phone hides it, too. */
export const appState = {
  isInFront: () => document.visibilityState === 'visible',
  onChange(listener: (isInFront: boolean) => void): () => void {
    const report = () => listener(document.visibilityState === 'visible');
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
