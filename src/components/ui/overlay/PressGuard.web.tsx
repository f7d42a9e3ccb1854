import { type ReactNode, useLayoutEffect } from 'react';
import { onStrayKey } from '@/platform/typing';
import { useOverlays } from '@/stores/core/overlays';
import { hitsUnseen, rememberPress, spotOfKey } from '@/stores/core/presses';
import './browserBack.web';
import { useKeptFocus } from './keptFocus.web';
import { guardSpots } from './spotGuard.web';

/**
 * Blocks presses that would hit something else than intended. Browsers render each layer separately, with a
 * z-index of 9999, so a shield covers them all.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  const arePressesBlocked = useOverlays((state) => state.arePressesBlocked);
  const isShielded = useOverlays((state) => state.arePressesBlocked || state.areKeysBlocked);
  useKeptFocus();
  useLayoutEffect(guardSpots, []);

  useLayoutEffect(() => {
    if (!isShielded) return;
    const shield = document.createElement('div');
    shield.dataset.testid = 'press-shield';
    // If only keys are blocked, it doesn't cover anything, but tests can see it.
    shield.style.cssText = `position: fixed; inset: 0; z-index: 10000; pointer-events: ${arePressesBlocked ? 'auto' : 'none'}`;
    document.body.append(shield);
    return () => shield.remove();
  }, [isShielded, arePressesBlocked]);

  useLayoutEffect(() => {
    window.addEventListener('keydown', guardKey, true);
    return () => window.removeEventListener('keydown', guardKey, true);
  }, []);
  useLayoutEffect(() => onStrayKey(rememberStrayKey), []);

  return children;
}

/** A barcode scanner types faster than this, in milliseconds between two keys. */
const SCAN_TIME = 100;

let strayKeyAt = Number.NEGATIVE_INFINITY;

/** Whether the last key press came too soon. */
let isHeld = false;

function rememberStrayKey() {
  strayKeyAt = performance.now();
}

/**
 * Keys press whatever has the focus, covered or not. A space in a field is text, and Enter after a scanned code
 * isn't meant for a button.
 */
function guardKey(event: KeyboardEvent) {
  const { target, key } = event;
  const isInField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
  if (!(target instanceof Element) || (key !== 'Enter' && (key !== ' ' || isInField))) return;
  const spot = spotOfKey(target);
  const isScanned = !isInField && event.timeStamp - strayKeyAt < SCAN_TIME;
  // As long as Enter stays down, a button is pressed again and again, whatever it asks by now.
  isHeld = (isHeld && event.repeat) || useOverlays.getState().areKeysBlocked || hitsUnseen(target, spot);
  if (!isScanned && !isHeld) return rememberPress(target, spot);
  event.preventDefault();
  event.stopImmediatePropagation();
}
