import { useEffect } from 'react';
import { showToast } from '@/stores/core/overlays';
import type { LoadFailure } from '@/utils/failures/loadFailure';

/** Tells of a failed load while its former content stays on screen. Without content the failure view does. */
export function useFailureToast(failure: LoadFailure | null, hasContent: boolean) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure is told once.
  useEffect(() => {
    if (failure && hasContent) showToast(failure.message, 'error');
  }, [failure]);
}
