import { useEffect, useEffectEvent } from 'react';
import { onStrayKey } from '@/platform/typing';
import { useIsInFront } from './useLayer';

/**
 * Barcode scanners type into whatever has the focus, and their Enter would press the last button again. If it
 * isn't a field, `takeFocus` focuses the right one first, unless a layer is open above.
 */
export function useStrayKeys(takeFocus: () => void) {
  const isInFront = useIsInFront();
  const hear = useEffectEvent(() => {
    if (isInFront()) takeFocus();
  });
  useEffect(() => onStrayKey(() => hear()), []);
}
