import { useEffect, useEffectEvent, useRef } from 'react';
import { blockForNews } from '@/stores/ui/blocks';
import { useIsInFront } from './useLayer';

/**
 * Holds presses back for a moment when a notice or a card has come or gone by itself: it moves what stands below,
 * and a press right then is meant for what was there before. Layers above don't move.
 *
 * @param shown what is there; it may be there when the component opens
 */
export function useHeldForNews(shown: unknown) {
  const isInFront = useIsInFront();
  const last = useRef(shown);
  const hold = useEffectEvent(() => isInFront() && blockForNews());
  useEffect(() => {
    if (last.current !== shown) hold();
    last.current = shown;
  }, [shown]);
}
