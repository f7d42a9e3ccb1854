import { type ReactNode, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { isLayerOpen, useOverlays } from '@/stores/core/overlays';
import { LEAVING_TIME } from './layerOrder';

/** Stands around a layer that opens by itself: whatever the user has open goes first. */
export function AfterOtherLayers({ children }: { children: ReactNode }) {
  const isCovered = useOverlays(isLayerOpen);
  const [isTurn, setIsTurn] = useState(!isCovered);

  useEffect(() => {
    if (isCovered || isTurn) return;
    const timer = setTimeout(() => setIsTurn(true), Platform.OS === 'ios' ? LEAVING_TIME : 0);
    return () => clearTimeout(timer);
  }, [isCovered, isTurn]);

  return isTurn && children;
}
