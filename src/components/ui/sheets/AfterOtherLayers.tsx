import { type ReactNode, useEffect, useState } from 'react';
import { isClear, useOverlays } from '@/stores/core/overlays';

/** Stands around a layer that opens by itself: whatever the user has open goes first. */
export function AfterOtherLayers({ children }: { children: ReactNode }) {
  const isFree = useOverlays(isClear);
  const [isTurn, setIsTurn] = useState(isFree);

  useEffect(() => {
    if (isFree) setIsTurn(true);
  }, [isFree]);

  return isTurn && children;
}
