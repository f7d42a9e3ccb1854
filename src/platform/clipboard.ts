import { setStringAsync } from 'expo-clipboard';

/** Copies a text to the clipboard. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The clipboard refused the text');
}
