import { useEffect, useRef } from 'react';
import { blockForNews } from '@/stores/ui/blocks';

/**
 * Holds presses back for a moment when a notice or a card has come or gone by itself: it moves what stands below,
 * and a press right then is meant for what was there before.
 *
 * @param shown what is there; it may be there when the component opens
 */
export function useHeldForNews(shown: unknown) {
  const last = useRef(shown);
  useEffect(() => {
    if (last.current !== shown) blockForNews();
    last.current = shown;
  }, [shown]);
}
