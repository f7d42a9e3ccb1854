import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard, of a phone and of a browser alike. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The clipboard refused the text');
}
