import { showToast } from '@/components/ui/overlay/overlays';
import type { ShowToast } from '@/utils/documents/printExport';

/** Prints or exports a document. A failure is told once, in place of what each of its steps says of it. */
export async function sendOut(verb: 'print' | 'export', work: (showToast: ShowToast) => Promise<unknown>) {
  try {
    await work((message, type) => {
      if (type !== 'error') showToast(message, type);
    });
  } catch (failure) {
    console.warn(`Failed to ${verb}`, failure);
    showToast(`Failed to ${verb}`, 'error');
  }
}
