/** A browser tells of its tab, which is also hidden when the phone is locked. */
export const appState = {
  isInFront: () => document.visibilityState === 'visible',
  onChange(listener: (isInFront: boolean) => void): () => void {
    const report = () => listener(document.visibilityState === 'visible');
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
