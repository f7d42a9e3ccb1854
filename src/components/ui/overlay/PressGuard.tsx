import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useOverlays } from '@/stores/core/overlays';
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

const isTooSoon = (event: GestureResponderEvent) => useOverlays.getState().isHeld || isMisled(event);

const styles = StyleSheet.create({ app: { flex: 1 } });
