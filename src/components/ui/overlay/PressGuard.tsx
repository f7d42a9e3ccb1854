import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { notePress, PRESS_REACH, useOverlays } from '@/stores/core/overlays';

/**
 * Stands around the whole app and takes the presses that come too soon after a layer has come or gone, or after something
 * has moved. It is asked first about each touch, those in the layers included. Scrolling goes on.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.app} onStartShouldSetResponderCapture={isTooSoon}>
      {children}
    </View>
  );
}

function isTooSoon({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent): boolean {
  const { isHeld, heldPlace } = useOverlays.getState();
  const isSecond = heldPlace && Math.max(Math.abs(x - heldPlace.x), Math.abs(y - heldPlace.y)) <= PRESS_REACH;
  if (isHeld || isSecond) return true;
  notePress({ x, y });
  return false;
}

const styles = StyleSheet.create({ app: { flex: 1 } });
