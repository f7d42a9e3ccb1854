import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useOverlays } from '@/stores/ui/overlays';
import { hitsUnseen, rememberPress } from '@/stores/ui/presses';

/**
 * Wraps the whole app and blocks presses that would hit something else than intended. It sees every touch
 * first, including those in layers. Scrolling isn't affected.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.app} onStartShouldSetResponderCapture={isTooSoon} onTouchEndCapture={remember}>
      {children}
    </View>
  );
}

const spotOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({ x: pageX, y: pageY });

const isTooSoon = (event: GestureResponderEvent) =>
  useOverlays.getState().arePressesBlocked || hitsUnseen(event.target, spotOf(event));

function remember(event: GestureResponderEvent) {
  if (!isTooSoon(event)) rememberPress(event.target, spotOf(event));
}

const styles = StyleSheet.create({ app: { flex: 1 } });
