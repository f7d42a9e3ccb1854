import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { readFrom } from '@/platform/speech.web';
import { useOverlays } from '@/stores/core/overlays';
import { useBrowserBack } from './browserBack.web';

/**
 * Takes the presses that come too soon after a layer has come or gone. A browser draws each layer in a place of its own,
 * and the shield covers them all: they lie at 9999.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  const isHeld = useOverlays((state) => state.isHeld);
  useBrowserBack();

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

  useEffect(() => {
    if (!isHeld && document.activeElement === document.body) readFrom(headingInSight());
  }, [isHeld]);

  return children;
}

/** Where whoever works by key goes on when a layer has gone, and with it what had opened it: the heading of what is on top. */
function headingInSight() {
  const [layer] = [...document.querySelectorAll('[aria-modal]')].slice(-1);
  const headings = (layer ?? document).querySelectorAll<HTMLElement>('h1, h2, [role=heading]');
  return [...headings].find((heading) => heading.checkVisibility({ visibilityProperty: true }));
}

/** The keyboard presses whatever has the focus, covered or not. A space in a field is text. */
function stopPress(event: KeyboardEvent) {
  const isInField = event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement;
  if (event.key !== 'Enter' && (event.key !== ' ' || isInField)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}
