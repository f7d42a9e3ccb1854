import { type ReactNode, useEffect, useState } from 'react';
import { Animated, BackHandler, Modal, Platform, Pressable, StyleSheet, View } from 'react-native';
import { useKeyboardAway } from '@/hooks/ui/useKeyboardAway';
import { LayerContext, useBehindLayers, useLayer } from '@/hooks/ui/useLayer';
import { useTheme } from '@/hooks/ui/useTheme';
import { closeTopLayer } from '@/stores/core/overlays';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';

interface LayerProps {
  /** What assistive technology calls it. */
  label: string;
  /** Asked for by a tap beside the content, by Escape and by the phone's back button. */
  onDismiss: () => void;
  children: ReactNode;
  /** It stands there at once instead of fading in. */
  isInstant?: boolean;
  /** It asks something: nothing in it can be pressed before it could be read. */
  isQuestion?: boolean;
}

/**
 * Something in front of the dimmed window. A browser gets a modal layer, which holds the focus and hears Escape. A phone
 * gets a plain view, since iOS can't open one modal layer while another is up: draw it last in a view that fills the
 * window, and only while it is open. What opens from within a screen is a `ModalLayer` instead.
 */
export function Layer(props: LayerProps) {
  const { label, onDismiss, isQuestion } = props;
  const layer = useLayer({ close: onDismiss, isQuestion, isPlain: true });
  const behind = useBehindLayers(layer.id);
  useKeyboardAway();

  useEffect(() => {
    if (Platform.OS === 'web') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeTopLayer();
      return true;
    });
    return () => subscription.remove();
  }, []);

  const content = (
    <LayerContext value={layer}>
      <Content {...props} behind={behind} />
    </LayerContext>
  );
  if (Platform.OS !== 'web') return content;
  return (
    <Modal
      transparent
      animationType="none"
      onRequestClose={closeTopLayer}
      aria-label={label}
      aria-describedby={isQuestion ? layer.messageId : undefined}
    >
      {content}
    </Modal>
  );
}

interface ContentProps extends LayerProps {
  behind: ReturnType<typeof useBehindLayers>;
}

function Content({ label, onDismiss, children, isInstant, behind }: ContentProps) {
  const { colors } = useTheme();
  const [opacity] = useState(() => new Animated.Value(isInstant ? 1 : 0));

  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 150, useNativeDriver: HAS_NATIVE_DRIVER }).start();
  }, [opacity]);

  return (
    <Animated.View
      {...behind}
      accessibilityViewIsModal
      accessibilityLabel={Platform.OS === 'web' ? undefined : label}
      style={[StyleSheet.absoluteFill, { opacity, backgroundColor: colors.overlay }]}
    >
      <View style={[StyleSheet.absoluteFill, styles.front]} pointerEvents="box-none">
        {children}
      </View>
      {/* Behind the content, but after it: the focus goes to the first thing in the layer. */}
      <Pressable style={StyleSheet.absoluteFill} onPress={onDismiss} tabIndex={-1} aria-hidden />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ front: { zIndex: 1 } });
