import { type BarcodeType, Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { panelTurn } from './panels';

export interface BarcodeCameraProps {
  facing: 'back' | 'front';
  /** The picture is there. */
  onStart: () => void;
  /** Hears each code in sight, again and again. */
  onRead: (code: string) => void;
  /** There will be no picture: the camera may not be used, or can't be. */
  onFailure: (reason: 'refused' | 'broken') => void;
}

const BARCODE_TYPES: BarcodeType[] = [
  'qr',
  'ean13',
  'ean8',
  'code128',
  'code39',
  'code93',
  'codabar',
  'itf14',
  'upc_a',
  'upc_e',
];

/** The first code in a stored picture; null when it holds none. An iPhone finds only QR codes this way. */
export async function readBarcodeInImage(address: string): Promise<string | null> {
  const [found] = await scanFromURLAsync(address, BARCODE_TYPES);
  return found?.data || null;
}

/** The camera's picture, and the barcodes in it. Asks the user for the camera whenever the phone still lets it ask. */
export function BarcodeCamera({ facing, onStart, onRead, onFailure }: BarcodeCameraProps) {
  const [isAllowed, setIsAllowed] = useState(false);
  const refuse = useEffectEvent(() => onFailure('refused'));

  useEffect(() => {
    const asking = panelTurn().then(() => Camera.requestCameraPermissionsAsync());
    asking.then(
      ({ granted }) => (granted ? setIsAllowed(true) : refuse()),
      () => refuse(),
    );
  }, []);

  if (!isAllowed) return null;
  return (
    <CameraView
      facing={facing}
      barcodeScannerSettings={{ barcodeTypes: BARCODE_TYPES }}
      onCameraReady={onStart}
      onBarcodeScanned={({ data }) => onRead(data)}
      onMountError={() => onFailure('broken')}
      style={StyleSheet.absoluteFill}
    />
  );
}
