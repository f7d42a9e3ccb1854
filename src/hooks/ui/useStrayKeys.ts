import { useEffect, useEffectEvent } from 'react';
import type { HostInstance } from 'react-native';
import { onStrayKey } from '@/platform/typing';
import { onScan } from '@/stores/ui/scannedKeys';
import { useIsInFront } from './useLayer';

/**
 * Barcode scanners type into whatever has the focus, and their Enter would press the last button again. If it
 * isn't a field, `hear` focuses the right one first, or says that there is none, unless a layer is open above. If it
 * is a number, `hear` gets the code and the number's field: see `useScanGuard`.
 */
export function useStrayKeys(hear: (scanned?: string, into?: HostInstance) => void) {
  const isInFront = useIsInFront();
  const hearInFront = useEffectEvent<typeof hear>((...scan) => {
    if (isInFront()) hear(...scan);
  });
  useEffect(() => onStrayKey(() => hearInFront()), []);
  useEffect(() => onScan((...scan) => hearInFront(...scan)), []);
}
