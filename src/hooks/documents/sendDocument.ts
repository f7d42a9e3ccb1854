import { alert, showToast } from '@/stores/core/overlays';
import { HalfSentError, type ShowToast, type ToastOptions } from '@/utils/documents/printExport';
import { failureText } from '@/utils/failures/failures';
import { holdSession } from '@/utils/sessionScope';

/** What the user reads once a document has gone out, or couldn't. Unless given, it is what the document says itself. */
export interface DocumentTexts {
  /** Empty where the system's own dialog says enough. */
  success?: string;
  failure?: string;
  /** Says it in dialogs that have to be closed, in place of toasts. */
  isAlert?: boolean;
}

const TITLES = { success: 'Success', info: 'Info', warning: 'Error', error: 'Error' };
const tellInAlert: ShowToast = (message, type) => void alert(TITLES[type], message);

/**
 * Prints or exports, and says once how that went: a document both tells of a failure and throws it. Never fails. Whoever
 * signs in meanwhile hears nothing of it.
 *
 * @param send hands the options on to the document
 */
export async function sendDocument(
  send: (options: ToastOptions) => unknown,
  { success, failure, isAlert }: DocumentTexts = {},
): Promise<void> {
  const isSameSession = holdSession();
  const tell: ShowToast = (message, type) => {
    if (isSameSession()) (isAlert ? tellInAlert : showToast)(message, type);
  };
  const said = { success: '', error: '' };
  const hear: ShowToast = (message, type) => {
    if (type === 'success' || type === 'error') said[type] = message;
    else tell(message, type);
  };
  try {
    await send({ showToast: hear });
    // A document that was dismissed, or only opened elsewhere, claims no success.
    const text = said.success && (success ?? said.success);
    if (text) tell(text, 'success');
  } catch (reason) {
    console.warn('A document could not be sent.', reason);
    const wanted = reason instanceof HalfSentError ? reason.message : failure;
    tell(wanted ?? (said.error || failureText(reason, 'Failed to create the document')), 'error');
  }
}
