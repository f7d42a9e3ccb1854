import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { notePress, PRESS_REACH, useOverlays } from '@/stores/core/overlays';
import { useBrowserBack } from './browserBack.web';
import { useKeptFocus } from './keptFocus.web';
import { useSpotGuard } from './spotGuard.web';

/**
 * Takes the presses that come too soon after a layer has come or gone, or after something has moved. A browser draws each
 * layer in a place of its own, and the shield covers them all: they lie at 9999.
 */
export function PressGuard({ children }: { children: ReactNode }) {
  const isHeld = useOverlays((state) => state.isHeld);
  const heldPlace = useOverlays((state) => state.heldPlace);
  useBrowserBack();
  useKeptFocus();
  useSpotGuard();

  useEffect(() => {
    const note = ({ clientX, clientY }: MouseEvent) => notePress({ x: clientX, y: clientY });
    window.addEventListener('click', note, true);
    return () => window.removeEventListener('click', note, true);
  }, []);

  useLayoutEffect(() => {
    if (!isHeld) return;
    const shield = putShield('inset: 0');
    shield.dataset.testid = 'press-shield';
    window.addEventListener('keydown', stopPress, true);
    return () => {
      shield.remove();
      window.removeEventListener('keydown', stopPress, true);
    };
  }, [isHeld]);

  useLayoutEffect(() => {
    if (!heldPlace) return;
    const [left, top] = [heldPlace.x - PRESS_REACH, heldPlace.y - PRESS_REACH];
    const shield = putShield(`left: ${left}px; top: ${top}px; padding: ${PRESS_REACH}px`);
    window.addEventListener('keydown', stopSecondPress, true);
    return () => {
      shield.remove();
      window.removeEventListener('keydown', stopSecondPress, true);
    };
  }, [heldPlace]);

  return children;
}

function putShield(area: string): HTMLElement {
  const shield = document.createElement('div');
  shield.style.cssText = `position: fixed; z-index: 10000; ${area}`;
  document.body.append(shield);
  return shield;
}

const isInField = ({ target }: KeyboardEvent) =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** The keyboard presses whatever has the focus, covered or not. A space in a field is text. */
function stopPress(event: KeyboardEvent) {
  if (event.key !== 'Enter' && (event.key !== ' ' || isInField(event))) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Nothing has come over the field in which somebody types on, or a scanner does. */
function stopSecondPress(event: KeyboardEvent) {
  if (!isInField(event)) stopPress(event);
}
