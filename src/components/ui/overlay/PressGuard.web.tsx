import { type ReactNode, useLayoutEffect } from 'react';
import { useOverlays } from '@/stores/core/overlays';
import { useBrowserBack } from './browserBack.web';
import { useKeptFocus } from './keptFocus.web';
import { useSpotGuard } from './spotGuard.web';

/**
 * Takes the presses that come too soon after a layer has come or gone, or after something has moved. A browser draws each
 * layer in a place of its own, and the shield covers them all: they lie at 9999.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  const isHeld = useOverlays((state) => state.isHeld);
  useBrowserBack();
  useKeptFocus();
  useSpotGuard();

  useLayoutEffect(() => {
    if (!isHeld) return;
    const shield = document.createElement('div');
    shield.dataset.testid = 'press-shield';
    shield.style.cssText = 'position: fixed; inset: 0; z-index: 10000';
    document.body.append(shield);
    window.addEventListener('keydown', stopPress, true);
    return () => {
      shield.remove();
      window.removeEventListener('keydown', stopPress, true);
    };
  }, [isHeld]);

  return children;
}

/** The keyboard presses whatever has the focus, covered or not. A space in a field is text. */
function stopPress(event: KeyboardEvent) {
  const isInField = event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement;
  if (event.key !== 'Enter' && (event.key !== ' ' || isInField)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}
