import { useLayoutEffect } from 'react';
import { Keyboard, Platform } from 'react-native';

/**
 * For what opens in front of a field: a phone's keyboard would stay up, cover the buttons and go on typing behind them.
 * It goes before a field of the caller's own can ask for the focus. A browser moves the focus itself, and back again.
 */
export function useKeyboardAway() {
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') Keyboard.dismiss();
  }, []);
}
