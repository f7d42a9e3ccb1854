import { alert } from '@/components/ui/overlay/overlays';
import type { ToastOptions } from '@/utils/documents/printExport';
import { failureText } from '@/utils/failures/failures';
import { utcDay } from '@/utils/values/dates';

interface Outcomes {
  /** Said only when the document went out. */
  success?: string;
  /** In place of what the machinery says. */
  failure?: string;
}

/** Prints or exports, and tells in an alert how it went. Never fails. */
export async function sendDocument(
  send: (options: ToastOptions) => Promise<boolean>,
  outcomes: Outcomes = {},
) {
  let said = '';
  try {
    const wentOut = await send({
      showToast(message, type) {
        if (type === 'error') said = message;
      },
    });
    if (wentOut && outcomes.success) alert('Success', outcomes.success);
  } catch (failure) {
    alert('Error', outcomes.failure ?? (said || failureText(failure, 'Failed to create the document')));
  }
}

export const withToday = (fileName: string) => `${fileName}_${utcDay(new Date())}`;
