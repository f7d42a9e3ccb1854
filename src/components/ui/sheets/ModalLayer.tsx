import { type ReactNode, useEffect, useState } from 'react';
import {
  KeyboardAvoidingView,
  Modal,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardAway } from '@/hooks/ui/useKeyboardAway';
import { useTheme } from '@/hooks/ui/useTheme';
import { openDialog } from '@/stores/core/overlays';
import { OverlayHost } from '../overlay/OverlayHost';
import { LayerId, LEAVING_TIME, useLayerId } from './layerOrder';

interface ModalLayerProps {
  /** What assistive technology calls it. */
  label: string;
  onClose: () => void;
  children: ReactNode;
  /** Something is being saved: the layer can't be closed over it. */
  isBusy?: boolean;
  /** A tap beside the content doesn't close it, for something may have been typed. */
  isFirm?: boolean;
  animation?: 'fade' | 'slide';
  /** Where in the window the content stands. */
  style?: StyleProp<ViewStyle>;
}

/**
 * The dimmed window and what stands in it, above the screen or sheet that opened it. It draws the messages and questions
 * that come up meanwhile. Mount it only while it is open.
 */
export function ModalLayer({ label, onClose, isBusy, animation = 'fade', ...content }: ModalLayerProps) {
  const isTurn = useTurn();
  const id = useLayerId();
  useKeyboardAway();
  // A question in front of the layer is what Escape and the back button answer first.
  const dismiss = () => {
    const dialog = openDialog();
    if (dialog) dialog.answer(false);
    else if (!isBusy) onClose();
  };
  return (
    <Modal
      visible={isTurn}
      transparent
      animationType={animation}
      onRequestClose={dismiss}
      statusBarTranslucent
      // Unless told, iOS turns the window upright for a layer.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      aria-label={label}
    >
      <SafeAreaProvider>
        <LayerId value={id}>
          <Content {...content} dismiss={dismiss} />
        </LayerId>
        <OverlayHost />
      </SafeAreaProvider>
    </Modal>
  );
}

let isAnotherLeaving = false;

/** Whether the layer can open: at once, or when the one whose place it takes has gone. */
function useTurn(): boolean {
  const [isTurn, setIsTurn] = useState(Platform.OS !== 'ios');
  useEffect(() => {
    const timer = isAnotherLeaving ? setTimeout(() => setIsTurn(true), LEAVING_TIME) : undefined;
    if (!timer) setIsTurn(true);
    return () => {
      clearTimeout(timer);
      isAnotherLeaving = Platform.OS === 'ios';
      // A layer that takes this one's place is mounted in the same step.
      Promise.resolve().then(() => {
        isAnotherLeaving = false;
      });
    };
  }, []);
  return isTurn;
}

type ContentProps = Pick<ModalLayerProps, 'children' | 'isFirm' | 'style'> & { dismiss: () => void };

function Content({ children, isFirm, style, dismiss }: ContentProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  return (
    // Android draws the app from edge to edge, and so makes no more room for the keyboard by itself than iOS does.
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <View style={[styles.place, { paddingTop: top + 24 }, style]}>{children}</View>
      {/* Behind the content, but after it: the focus goes to the first thing in the layer. */}
      <Pressable
        style={[StyleSheet.absoluteFill, styles.behind, { backgroundColor: colors.overlay }]}
        onPress={isFirm ? undefined : dismiss}
        tabIndex={-1}
        aria-hidden
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { flex: 1, pointerEvents: 'box-none' },
  behind: { zIndex: -1 },
});
