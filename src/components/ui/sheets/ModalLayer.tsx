import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  Modal,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardAway } from '@/hooks/ui/useKeyboardAway';
import { LayerContext, useBehindLayers, useLayer } from '@/hooks/ui/useLayer';
import { useTheme } from '@/hooks/ui/useTheme';
import { ENTRANCE_TIME, startMoving } from '@/stores/core/holds';
import { closeTopLayer, isAtRest, useOverlays } from '@/stores/core/overlays';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';
import { OverlayHost } from '../overlay/OverlayHost';

interface ModalLayerProps {
  /** What assistive technology calls it. */
  label: string;
  onClose: () => void;
  children: ReactNode;
  /** Something is being saved: the layer can't be closed over it. */
  isBusy?: boolean;
  /** A tap beside the content doesn't close it, for something may have been typed. */
  isFirm?: boolean;
  /** It asks something: nothing in it can be pressed before it could be read. */
  isQuestion?: boolean;
  animation?: 'fade' | 'slide';
  /** Where in the window the content stands. */
  style?: StyleProp<ViewStyle>;
}

/**
 * The dimmed window and what stands in it, above the screen or sheet that opened it. It draws the messages and questions
 * that come up meanwhile. Mount it only while it is open.
 */
export function ModalLayer({ label, onClose, isBusy, isQuestion, ...content }: ModalLayerProps) {
  const isTurn = useTurn();
  const close = () => {
    if (!isBusy) onClose();
  };
  const layer = useLayer({ close, isQuestion });
  useKeyboardAway();
  return (
    <Modal
      visible={isTurn}
      transparent
      // Each end of the modal's own movement takes the focus from whatever has opened meanwhile.
      animationType="none"
      onRequestClose={closeTopLayer}
      statusBarTranslucent
      // Unless told, iOS turns the window upright for a layer.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      aria-label={label}
      aria-describedby={isQuestion ? layer.messageId : undefined}
    >
      <SafeAreaProvider>
        <LayerContext value={layer}>
          <Content {...content} dismiss={close} />
          <OverlayHost />
        </LayerContext>
      </SafeAreaProvider>
    </Modal>
  );
}

/** Whether the layer can open: at once, or on iOS when no other one is on its way. */
function useTurn(): boolean {
  const [isTurn, setIsTurn] = useState(Platform.OS !== 'ios');
  const isFree = useOverlays(isAtRest);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a layer whose place this one takes has begun to leave since.
  useEffect(() => {
    if (isAtRest()) setIsTurn(true);
  }, [isFree]);
  useLayoutEffect(() => {
    if (!isTurn) return;
    startMoving();
    return startMoving;
  }, [isTurn]);
  return isTurn;
}

type ContentProps = Pick<ModalLayerProps, 'children' | 'isFirm' | 'animation' | 'style'> & {
  dismiss: () => void;
};

function Content({ children, isFirm, animation = 'fade', style, dismiss }: ContentProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const behind = useBehindLayers();
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const entrance = { duration: ENTRANCE_TIME, easing: Easing.out(Easing.cubic) };
    Animated.timing(progress, { toValue: 1, ...entrance, useNativeDriver: HAS_NATIVE_DRIVER }).start();
  }, [progress]);

  const rising = { transform: [{ translateY: Animated.multiply(Animated.subtract(1, progress), height) }] };
  return (
    // Android draws the app from edge to edge, and so makes no more room for the keyboard by itself than iOS does.
    <KeyboardAvoidingView {...behind} behavior="padding" style={styles.fill}>
      <Animated.View
        style={[
          styles.place,
          { paddingTop: top + 24 },
          style,
          animation === 'slide' ? rising : { opacity: progress },
        ]}
      >
        {children}
      </Animated.View>
      {/* Behind the content, but after it: the focus goes to the first thing in the layer. */}
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          styles.behind,
          { backgroundColor: colors.overlay, opacity: progress },
        ]}
      >
        <Pressable style={styles.fill} onPress={isFirm ? undefined : dismiss} tabIndex={-1} aria-hidden />
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { flex: 1, pointerEvents: 'box-none' },
  behind: { zIndex: -1 },
});
