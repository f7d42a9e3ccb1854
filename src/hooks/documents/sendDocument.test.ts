import { useOverlays } from '@/stores/ui/overlays';
import type { ToastOptions } from '@/utils/documents/printExport';
import { endSessionScope } from '@/utils/sessionScope';
import { type DocumentTexts, sendDocument } from './sendDocument';

const sent = async ({ showToast }: ToastOptions) => showToast?.('Sent', 'success');
const dismissed = async () => false;
const opened = async ({ showToast }: ToastOptions) => showToast?.('Opened in browser', 'info');
async function outlived(options: ToastOptions) {
  endSessionScope();
  await opened(options);
  await sent(options);
}
async function broken({ showToast }: ToastOptions) {
  showToast?.('No paper', 'error');
  showToast?.('Failed to print', 'error');
  throw new Error('No paper');
}

const toasts = () => useOverlays.getState().toasts.map(({ message, type }) => `${type}: ${message}`);

beforeEach(() => useOverlays.setState({ toasts: [], dialogs: [] }));

test.each<[(options: ToastOptions) => unknown, DocumentTexts, string[]]>([
  [sent, {}, ['success: Sent']],
  [sent, { success: 'Report printed' }, ['success: Report printed']],
  [sent, { success: '' }, []],
  [dismissed, { success: 'Report printed' }, []],
  [opened, { success: 'Report printed' }, ['info: Opened in browser']],
  [outlived, {}, []],
  [broken, {}, ['error: Failed to print']],
  [broken, { failure: 'No report' }, ['error: No report']],
])('%p with the texts %j ends in %j', async (send, texts, said) => {
  await sendDocument(send, texts);
  expect(toasts()).toEqual(said);
});

test('the same can be said in a dialog that has to be closed', async () => {
  await sendDocument(broken, { isAlert: true });
  expect(useOverlays.getState().dialogs).toMatchObject([{ title: 'Error', message: 'Failed to print' }]);
  expect(toasts()).toEqual([]);
});
