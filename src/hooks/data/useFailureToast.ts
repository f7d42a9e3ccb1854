import { useEffect } from 'react';
import { showToast } from '@/stores/ui/overlays';
import type { LoadFailure } from '@/utils/failures/loadFailure';

/** Shows a toast if a reload fails. Without content on screen, the failure view is shown instead. */
export function useFailureToast(failure: LoadFailure | null, hasContent: boolean) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure is shown once.
  useEffect(() => {
    if (failure && hasContent) showToast(failure.message, 'error');
  }, [failure]);
}
