import { type ReactNode, useEffect, useState } from 'react';
import { Animated, BackHandler, Modal, Platform, StyleSheet, View } from 'react-native';
import { useKeyboardAway } from '@/hooks/ui/useKeyboardAway';
import { LayerContext, useBehindLayers, useLayer } from '@/hooks/ui/useLayer';
import { useTheme } from '@/hooks/ui/useTheme';
import { timing } from '@/platform/motion';
import { closeTopLayer } from '@/stores/ui/overlays';
import { Backdrop } from './Backdrop';

interface LayerProps {
  /** The accessible name. */
  label: string;
  /** Called on a tap beside the content, on Escape and on the phone's back button. */
  onDismiss: () => void;
  children: ReactNode;
  /** Appears without fading in. */
  isInstant?: boolean;
  /** It asks a question, which has to be read before anything can be pressed. */
  isQuestion?: boolean;
}

/**
 * Content above a dimmed window. In browsers it is a modal, which traps the focus and handles Escape. On
 * phones it is a plain view, since iOS can't open one modal while another is open: render it last in a view
 * that fills the window, and only while it is open. Use `ModalLayer` for anything that opens from within a
 * screen.
 */
export function Layer(props: LayerProps) {
  const { label, onDismiss, isInstant, isQuestion } = props;
  const layer = useLayer({ close: onDismiss, isInstant, isQuestion, isPlain: true });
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
    timing(opacity, { toValue: 1, duration: 150 }).start();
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
      {/* Behind the content, but after it in the DOM: the focus goes to the layer's first element. */}
      <Backdrop style={StyleSheet.absoluteFill} onPress={onDismiss} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ front: { zIndex: 1 } });
