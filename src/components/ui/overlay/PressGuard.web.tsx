import { type ReactNode, useLayoutEffect } from 'react';
import { useOverlays } from '@/stores/core/overlays';
import { isMisled, rememberPress } from '@/stores/core/presses';
import { useBrowserBack } from './browserBack.web';
import { useKeptFocus } from './keptFocus.web';
import { guardSpots } from './spotGuard.web';

/**
 * Takes the presses that would meet something else than they mean. A browser draws each layer in a place of its own, and
 * the shield covers them all: they lie at 9999.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  const isHeld = useOverlays((state) => state.isHeld);
  const isShielded = useOverlays((state) => state.isHeld || state.areKeysHeld);
  useBrowserBack();
  useKeptFocus();
  useLayoutEffect(guardSpots, []);

  useLayoutEffect(() => {
    if (!isShielded) return;
    const shield = document.createElement('div');
    shield.dataset.testid = 'press-shield';
    // While keys alone are held, it only says so.
    shield.style.cssText = `position: fixed; inset: 0; z-index: 10000; pointer-events: ${isHeld ? 'auto' : 'none'}`;
    document.body.append(shield);
    return () => shield.remove();
  }, [isShielded, isHeld]);

  useLayoutEffect(() => {
    window.addEventListener('keydown', guardKey, true);
    return () => window.removeEventListener('keydown', guardKey, true);
  }, []);

  return children;
}

/** The keyboard presses whatever has the focus, covered or not. A space in a field is text. */
function guardKey(event: KeyboardEvent) {
  const { target, key } = event;
  const isInField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
  if (!(target instanceof Element) || (key !== 'Enter' && (key !== ' ' || isInField))) return;
  const spot = target.getBoundingClientRect();
  if (!useOverlays.getState().areKeysHeld && !isMisled(target, spot)) return rememberPress(target, spot);
  event.preventDefault();
  event.stopImmediatePropagation();
}
