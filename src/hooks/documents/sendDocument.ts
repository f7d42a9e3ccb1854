import { alert, showToast } from '@/stores/ui/overlays';
import { HalfSentError, type ShowToast, type ToastOptions } from '@/utils/documents/printExport';
import { failureText } from '@/utils/failures/failures';
import { watchSession } from '@/utils/sessionScope';

/** The messages after a document was sent, or after an error. By default the document's own are shown. */
export interface DocumentTexts {
  /** Empty if the system's own dialog is enough. */
  success?: string;
  failure?: string;
  /** Shows dialogs instead of toasts. */
  isAlert?: boolean;
}

const TITLES = { success: 'Success', info: 'Info', warning: 'Error', error: 'Error' };
const tellInAlert: ShowToast = (message, type) => void alert(TITLES[type], message);

/**
 * Prints or exports a document and shows one message about the result: documents both report errors and throw
 * them. Never throws. Nothing is shown if the user has changed in the meantime.
 *
 * @param send passes the options on to the document
 */
export async function sendDocument(
  send: (options: ToastOptions) => unknown,
  { success, failure, isAlert }: DocumentTexts = {},
): Promise<void> {
  const isSameSession = watchSession();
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
    // There is no success message if the document was dismissed, or only opened elsewhere.
    const text = said.success && (success ?? said.success);
    if (text) tell(text, 'success');
  } catch (reason) {
    console.warn('A document could not be sent.', reason);
    const wanted = reason instanceof HalfSentError ? reason.message : failure;
    tell(wanted ?? (said.error || failureText(reason, 'Failed to create the document')), 'error');
  }
}
