import { AppState } from 'react-native';

/** Whether the app is in the foreground. */
export const appState = {
  isInFront: () => AppState.currentState !== 'background',
  onChange(listener: (isInFront: boolean) => void): () => void {
    const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
    return () => subscription.remove();
  },
};
