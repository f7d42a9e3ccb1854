import type { SharedText, ShareOutcome } from './sharing';

/** Call it synchronously in the press handler: browsers allow neither sharing nor copying later. */
export async function shareText({ title, message, url }: SharedText): Promise<ShareOutcome> {
  if ('share' in navigator) {
    try {
      await navigator.share({ title, text: message });
      return 'offered';
    } catch (failure) {
      // Dismissed by the user. After other errors, the text is copied.
      if ((failure as Error).name === 'AbortError') return 'offered';
    }
  }
  await navigator.clipboard.writeText(url ?? message);
  return 'copied';
}
