import type { TextInputInstance } from 'react-native';
import { isByKey } from '@/platform/speech';

/**
 * After a choice by key, the next search can be typed at once. Screen readers only notice the new focus if the chosen
 * row disappears after it.
 */
export function backToSearch(input: TextInputInstance | null, clear: () => void) {
  if (!isByKey()) return clear();
  input?.focus();
  requestAnimationFrame(() => requestAnimationFrame(clear));
}
