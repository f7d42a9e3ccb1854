import { useLayoutEffect } from 'react';
import { Keyboard, Platform } from 'react-native';

/**
 * For layers that open in front of a field: a phone's keyboard would stay open, cover the buttons and still
 * type into that field. It is dismissed before a field in the layer can request the focus. Browsers move the
 * focus themselves.
 */
export function useKeyboardAway() {
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') Keyboard.dismiss();
  }, []);
}
