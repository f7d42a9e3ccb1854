import { useEffect, useEffectEvent } from 'react';
import { onStrayKey } from '@/platform/typing';
import { useIsInFront } from './useLayer';

/**
 * A barcode scanner types wherever the focus is, and its Enter would press the last button once more. What it types
 * outside a field goes to the one that takes the focus now, unless a layer lies over it.
 */
export function useStrayKeys(takeFocus: () => void) {
  const isInFront = useIsInFront();
  const hear = useEffectEvent(() => {
    if (isInFront()) takeFocus();
  });
  useEffect(() => onStrayKey(() => hear()), []);
}
