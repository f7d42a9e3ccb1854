import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOverlays } from '@/stores/core/overlays';

const isHeld = () => useOverlays.getState().isHeld;

/**
 * Stands around the whole app and takes the presses that come too soon after a layer has come or gone. It is asked first
 * about each touch, those in the layers included. Scrolling goes on.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.app} onStartShouldSetResponderCapture={isHeld}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
