import { alert, hideToasts, showToast } from '@/stores/core/overlays';
import type { ShowToast, ToastOptions } from '@/utils/documents/printExport';
import { failureText } from '@/utils/failures/failures';

/** Says in an alert whether a document went out or failed. Its warnings and notices are passed over. */
export const alertOutcome: ShowToast = (message, type) => {
  if (type === 'success' || type === 'error') alert(type === 'success' ? 'Success' : 'Error', message);
};

/** The same in a toast. */
export const toastOutcome: ShowToast = (message, type) => {
  if (type === 'success' || type === 'error') showToast(message, type);
};

/** Ends the failure of a document, which has told the user of it through its `showToast`. */
export function alreadyReported(failure: unknown) {
  console.warn('A document could not be sent.', failure);
}

/** Ends the failure of a document with the screen's own words, in place of what the document has said. */
export const toastFailure = (message: string) => (failure: unknown) => {
  alreadyReported(failure);
  hideToasts();
  showToast(message, 'error');
};

/** The same in an alert, for a document that was given no `showToast`, or `alertNotices`. */
export const alertFailure = (message: string) => (failure: unknown) => {
  alreadyReported(failure);
  alert('Error', message);
};

/** Says in alerts all that a document says but its errors: `alertFailure` tells of those, once. */
export const alertNotices =
  (title: 'Info' | 'Error'): ShowToast =>
  (message, type) => {
    if (type !== 'error') alert(type === 'success' ? 'Success' : title, message);
  };

/** Passes on all that a document says but its success, which the screen tells in its own words with `tellSent`. */
export const toastTrouble: ShowToast = (message, type) => {
  if (type !== 'success') showToast(message, type);
};

/** @param failure in place of what the document has said of it */
export const tellSent = (sending: Promise<boolean>, message: string, failure?: string) =>
  sending.then((isSent) => isSent && showToast(message), failure ? toastFailure(failure) : alreadyReported);

interface Outcomes {
  /** Said only when the document went out. */
  success?: string;
  /** In place of what the document says. */
  failure?: string;
}

/** Prints or exports, and tells in one alert how it went. Never fails. */
export async function sendWithAlert(
  send: (options: ToastOptions) => Promise<boolean>,
  outcomes: Outcomes = {},
) {
  let said = '';
  try {
    const isSent = await send({
      showToast(message, type) {
        if (type === 'error') said = message;
      },
    });
    if (isSent && outcomes.success) alert('Success', outcomes.success);
  } catch (failure) {
    alert('Error', outcomes.failure ?? (said || failureText(failure, 'Failed to create the document')));
  }
}
