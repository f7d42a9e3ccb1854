import { type ReactNode, useEffect, useState } from 'react';
import { isClear, useOverlays } from '@/stores/ui/overlays';

/** Wraps a layer that opens by itself, and waits until the user has closed all others. */
export function AfterOtherLayers({ children }: { children: ReactNode }) {
  const isFree = useOverlays(isClear);
  const [isTurn, setIsTurn] = useState(isFree);

  useEffect(() => {
    if (isFree) setIsTurn(true);
  }, [isFree]);

  return isTurn && children;
}
