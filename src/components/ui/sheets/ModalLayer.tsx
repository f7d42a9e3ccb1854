import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  Modal,
  Platform,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardAway } from '@/hooks/ui/useKeyboardAway';
import { LayerContext, useBehindLayers, useLayer } from '@/hooks/ui/useLayer';
import { useTheme } from '@/hooks/ui/useTheme';
import { timing } from '@/platform/motion';
import { ENTRANCE_TIME, startMoving } from '@/stores/ui/blocks';
import { closeTopLayer, isAtRest, useOverlays } from '@/stores/ui/overlays';
import { Backdrop } from '../overlay/Backdrop';
import { OverlayHost } from '../overlay/OverlayHost';

interface ModalLayerProps {
  /** The accessible name. */
  label: string;
  onClose: () => void;
  children: ReactNode;
  /** Something is being saved, so the layer can't be closed. */
  isBusy?: boolean;
  /** A tap beside the content doesn't close it, since something may have been typed. */
  isFirm?: boolean;
  /** It asks a question, which has to be read before anything can be pressed. */
  isQuestion?: boolean;
  animation?: 'fade' | 'slide';
  /** The position of the content in the window. */
  style?: StyleProp<ViewStyle>;
  /** The upper edge of a sheet, whose header isn't covered by messages. */
  sheetTop?: number;
}

/**
 * A dimmed backdrop with content above the screen or sheet that opened it. Also shows toasts and dialogs
 * while it is open. Only mount it while it is open.
 */
export function ModalLayer(props: ModalLayerProps) {
  const { label, onClose, isBusy, isQuestion, sheetTop, ...content } = props;
  const isTurn = useTurn();
  const close = () => {
    if (!isBusy) onClose();
  };
  const layer = useLayer({ close, isBusy, isQuestion });
  useKeyboardAway();
  return (
    <Modal
      visible={isTurn}
      transparent
      // The end of the modal's own animation would take the focus from whatever has opened since.
      animationType="none"
      onRequestClose={closeTopLayer}
      statusBarTranslucent
      // By default, iOS would rotate the window to portrait.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      aria-label={label}
      aria-describedby={isQuestion ? layer.messageId : undefined}
    >
      <SafeAreaProvider>
        <LayerContext value={layer}>
          <Content {...content} dismiss={close} />
          <OverlayHost sheetTop={sheetTop} />
        </LayerContext>
      </SafeAreaProvider>
    </Modal>
  );
}

/** Whether the layer can open. On iOS it has to wait for other layers' transitions. */
function useTurn(): boolean {
  const [isTurn, setIsTurn] = useState(Platform.OS !== 'ios');
  const isFree = useOverlays(isAtRest);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a replaced layer may be closing by now.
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
    timing(progress, { toValue: 1, ...entrance }).start();
  }, [progress]);

  const rising = { transform: [{ translateY: Animated.multiply(Animated.subtract(1, progress), height) }] };
  return (
    // Android's edge-to-edge apps, like iOS, don't resize for the keyboard.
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
      {/* Behind the content, but after it in the DOM: the focus goes to the layer's first element. */}
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          styles.behind,
          { backgroundColor: colors.overlay, opacity: progress },
        ]}
      >
        <Backdrop style={styles.fill} onPress={isFirm ? undefined : dismiss} />
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { flex: 1, pointerEvents: 'box-none' },
  behind: { zIndex: -1 },
});
