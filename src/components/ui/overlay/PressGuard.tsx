import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { notePress, PRESS_REACH, useOverlays } from '@/stores/core/overlays';
import { isMisled, rememberPress } from './spotGuard';

/**
 * Stands around the whole app and takes the presses that come too soon after a layer has come or gone, or after something
 * has moved. It is asked first about each touch, those in the layers included. Scrolling goes on.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.app} onStartShouldSetResponderCapture={isTooSoon} onTouchEndCapture={rememberPress}>
      {children}
    </View>
  );
}

function isTooSoon(event: GestureResponderEvent): boolean {
  const { pageX: x, pageY: y } = event.nativeEvent;
  const { isHeld, heldPlace } = useOverlays.getState();
  const isSecond = heldPlace && Math.max(Math.abs(x - heldPlace.x), Math.abs(y - heldPlace.y)) <= PRESS_REACH;
  if (isHeld || isSecond || isMisled(event)) return true;
  notePress({ x, y });
  return false;
}

const styles = StyleSheet.create({ app: { flex: 1 } });
