import { StatusBar } from 'expo-status-bar';
import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { BarcodeCameraProps } from '@/platform/camera';
import { Button } from '../Button';
import { IconButton } from '../IconButton';
import { showToast } from '../overlay/overlays';
import { ModalLayer } from '../sheets/ModalLayer';
import { Text } from '../Text';

interface BarcodeScannerProps {
  /** The text of the barcode, exactly as it was read. The scanner has asked to be closed by then. */
  onScan: (code: string) => void;
  onClose: () => void;
}

/** What the camera still sees when it opens again is most likely the code that was just read. */
const PAUSE_MS = 1500;
let lastRead = 0;

/**
 * Reads one barcode with the camera, and says so itself when the camera can't be used. Mount it when somebody wants to
 * scan, and only until it asks to be closed.
 */
export function BarcodeScanner({ onScan, onClose }: BarcodeScannerProps) {
  return (
    <ModalLayer label="Scan Barcode" onClose={onClose} isFirm style={styles.screen}>
      <StatusBar style="light" />
      <Scanner onScan={onScan} onClose={onClose} />
    </ModalLayer>
  );
}

function Scanner({ onScan, onClose }: BarcodeScannerProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [Camera, setCamera] = useState<ComponentType<BarcodeCameraProps> | null>(null);
  const [facing, setFacing] = useState<'back' | 'front'>('back');
  const [isStarted, setIsStarted] = useState(false);
  // The camera reports a code many times before the scanner has left the screen.
  const isDone = useRef(false);

  const fail = (reason: 'refused' | 'broken') => {
    onClose();
    showToast(
      reason === 'refused'
        ? 'Camera permission is required to scan barcodes'
        : "The camera can't be opened. Type the barcode instead.",
      'error',
    );
  };
  const read = (code: string) => {
    if (isDone.current || !code || Date.now() - lastRead < PAUSE_MS) return;
    isDone.current = true;
    lastRead = Date.now();
    onClose();
    if (code.trim()) onScan(code);
    else showToast('Empty barcode scanned', 'warning');
  };

  const giveUp = useEffectEvent(() => fail('broken'));
  useEffect(() => {
    // Most people never scan: the camera's code is loaded when somebody does.
    import('@/platform/camera').then(
      ({ BarcodeCamera }) => setCamera(() => BarcodeCamera),
      () => giveUp(),
    );
  }, []);

  return (
    <>
      {Camera && <Camera facing={facing} onStart={() => setIsStarted(true)} onRead={read} onFailure={fail} />}
      <View style={[styles.bar, styles.head, { paddingTop: top + 8 }]}>
        <Text preset="h3" color="white" role="heading" style={styles.title}>
          Scan Barcode
        </Text>
        <IconButton icon="close" label="Close" color="white" onPress={onClose} />
      </View>
      <View style={styles.middle} pointerEvents="none">
        {isStarted && <View style={styles.frame} />}
        <Text color="white" style={styles.help}>
          {isStarted ? 'Position barcode in the frame' : 'Requesting camera permission...'}
        </Text>
      </View>
      <View style={[styles.bar, styles.foot, { paddingBottom: bottom + 16 }]}>
        <Button
          title="Switch"
          icon="camera-reverse-outline"
          fill={CONTROL}
          onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}
          style={styles.control}
        />
        <Button
          title="Stop"
          icon="stop-circle-outline"
          fill={CONTROL}
          onPress={onClose}
          style={styles.control}
        />
      </View>
    </>
  );
}

// Over a picture of any colours, whatever the theme.
const CONTROL = '#ffffff33';
const SHADE = '#00000099';

const styles = StyleSheet.create({
  screen: { paddingTop: 0, backgroundColor: '#000' },
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: SHADE },
  head: { paddingLeft: 20, paddingRight: 8, paddingBottom: 8 },
  title: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  frame: { width: 250, height: 250, borderWidth: 2, borderColor: '#fff', borderRadius: 16 },
  help: { textAlign: 'center', textShadowColor: '#000', textShadowRadius: 8 },
  foot: { justifyContent: 'center', gap: 12, paddingTop: 16, paddingHorizontal: 20 },
  control: { flex: 1, maxWidth: 240 },
});
