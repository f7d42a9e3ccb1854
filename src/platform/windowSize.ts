import { Dimensions, type LayoutChangeEvent, Platform } from 'react-native';
import { appState } from './appState';

let size: { width: number; height: number } | undefined;

/**
 * For the layout of a view that fills the window: keeps `useWindowDimensions` up to date on iPads. React Native 0.88
 * starts there before it has a window, and doesn't notice when that is resized.
 */
export function followWindow({ nativeEvent }: LayoutChangeEvent) {
  const { width, height } = nativeEvent.layout;
  size = { width, height };
  tell();
}

function tell() {
  // When the user leaves the app, iOS resizes it for pictures of it.
  if (Platform.OS !== 'ios' || !appState.isInFront() || !size) return;
  Dimensions.set({ window: { ...Dimensions.get('window'), ...size }, screen: Dimensions.get('screen') });
}

// React Native looks again when the user returns, but reports nothing if the window is as large as when it last did.
appState.onChange(tell);
