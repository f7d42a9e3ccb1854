import { useEffect, useEffectEvent, useState } from 'react';
import { layersAtRest } from '@/stores/ui/overlays';

/**
 * Closes a sheet together with the one above it, but after that one: iPhones can't close both at once, and
 * would keep a picture of the lower one that takes all presses.
 *
 * @returns whether it is closing, and a function to start that
 */
export function useCloseLast(onClose: () => void) {
  const [isClosing, setIsClosing] = useState(false);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isClosing) layersAtRest().then(() => close());
  }, [isClosing]);
  return [isClosing, () => setIsClosing(true)] as const;
}
