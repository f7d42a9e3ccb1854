import { flushSync } from 'react-dom';
import type { TextInputInstance } from 'react-native';
import { isByKey } from '@/platform/speech';

/** See the phone's form. Screen readers only notice the new focus if the chosen row disappears after it. */
export function backToSearch(input: TextInputInstance | null, clear: () => void) {
  if (!isByKey()) return clear();
  input?.focus();
  // Drawn at once, or a key typed meanwhile would bring the old text back.
  requestAnimationFrame(() => requestAnimationFrame(() => flushSync(clear)));
}
