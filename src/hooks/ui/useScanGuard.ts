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
export function useScanGuard<Entry extends { shown: string }>(
  entry: Entry,
  restore: (before: Entry) => void,
) {
  const burst = useRef<{ keys: Key[]; before: Entry; isScanned: boolean }>({
    keys: [],
    before: entry,
    isScanned: false,
  });
  return (event: TextInputKeyPressEvent) => {
    const last = burst.current;
    const keys = withNextKey(last.keys, event.nativeEvent as Key);
    const goesOn = keys.length > 1;
    const before = goesOn ? last.before : entry;
    const isSecondEnter = goesOn && last.isScanned;
    const code = isSecondEnter ? undefined : scannedCode(keys, before.shown, entry.shown);
    const isScanned = isSecondEnter || code !== undefined;
    burst.current = { keys, before, isScanned };
    // Enter would leave the field, and what is typed next would go elsewhere.
    if (isScanned) event.preventDefault();
    if (!code) return;
    restore(before);
    const field = event.target;
    // Once the field has its number again: the scanned product may be the one that it counts.
    setTimeout(() => {
      passOnScan(code);
      selectAnew(field);
    });
  };
}
