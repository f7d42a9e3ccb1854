import { useRef } from 'react';
import type { TextInputKeyPressEvent } from 'react-native';
import { selectAnew } from '@/platform/typing';
import { type Key, passOnScan, scannedCode, withNextKey } from '@/stores/core/scannedKeys';

/**
 * Keeps a code that is scanned into a number out of it, and passes it to `useStrayKeys`. Returns what the field calls
 * with each key. Phones don't tell when a key was pressed, so there nothing counts as scanned.
 *
 * @param entry what the field holds now
 * @param restore gets the entry from before the scan
 */
export function useScanGuard<Entry>(entry: Entry, restore: (before: Entry) => void) {
  const burst = useRef<{ keys: Key[]; before: Entry }>({ keys: [], before: entry });
  return (event: TextInputKeyPressEvent) => {
    const keys = withNextKey(burst.current.keys, event.nativeEvent as Key);
    const before = keys.length > 1 ? burst.current.before : entry;
    burst.current = { keys, before };
    const code = scannedCode(keys);
    if (!code) return;
    // Enter would leave the field, and what is typed next would go elsewhere.
    event.preventDefault();
    const isSecondEnter = keys.at(-2)?.key === 'Enter';
    if (isSecondEnter) return;
    restore(before);
    selectAnew(event.target);
    passOnScan(code);
  };
}
