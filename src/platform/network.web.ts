import type { NetworkState } from './network';

// Browsers only know whether there is any connection.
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
