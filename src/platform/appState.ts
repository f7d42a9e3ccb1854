import { AppState } from 'react-native';

/** Whether the user has the app in front. */
export const appState = {
  onChange(listener: (isInFront: boolean) => void): () => void {
    const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
    return () => subscription.remove();
  },
};
