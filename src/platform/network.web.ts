import type { NetworkState } from './network';

// A browser only knows whether it has a connection at all.
const current = (): NetworkState => ({ isConnected: navigator.onLine });

export const network = {
  read: async (): Promise<NetworkState> => current(),
  onChange(listener: (state: NetworkState) => void): () => void {
    const report = () => listener(current());
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
