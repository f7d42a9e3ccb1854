import { alreadyReported } from '@/hooks/documents/documentReports';
import { alert } from '@/stores/core/overlays';
import type { ShowToast } from '@/utils/documents/printExport';

/** Passes on all that a document says but its errors: `alertFailure` tells of those, once. */
export const alertNotices =
  (title: 'Info' | 'Error'): ShowToast =>
  (message, type) => {
    if (type !== 'error') alert(type === 'success' ? 'Success' : title, message);
  };

export const alertFailure = (message: string) => (failure: unknown) => {
  alreadyReported(failure);
  alert('Error', message);
};
