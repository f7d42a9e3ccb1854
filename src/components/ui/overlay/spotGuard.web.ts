import { useLayoutEffect } from 'react';
import { READING_TIME } from '@/hooks/ui/useLayer';

/** How far from its first press a hand may come down again, in points. */
const REACH = 24;

/**
 * A press may take its own target from under the finger: a choice, say, that brings fields above itself, or a button that
 * then does something else. A second press would hit what lies there now, so for a moment the spot takes none. A button
 * that stays what it is takes them all.
 */
export function useSpotGuard() {
  useLayoutEffect(() => {
    window.addEventListener('click', watchSpot, true);
    window.addEventListener('pointerdown', lookNow, true);
    return () => {
      window.removeEventListener('click', watchSpot, true);
      window.removeEventListener('pointerdown', lookNow, true);
    };
  }, []);
}

/** Looks at the spot of the last press, while that is watched. */
let look: (() => void) | undefined;

/** On a slow phone the second press is there before the page gets to anything else. */
const lookNow = () => look?.();

function watchSpot({ target, clientX: x, clientY: y, detail }: MouseEvent) {
  const pressed = pressableOf(target);
  // A press by key has no spot.
  if (!pressed || detail === 0) return;
  const name = pressed.getAttribute('aria-label');
  const end = performance.now() + READING_TIME;
  const lookAgain = () => {
    if (look !== lookAgain) return;
    const found = pressableOf(document.elementFromPoint(x, y));
    const isSame = found === pressed && found.getAttribute('aria-label') === name;
    if (isSame && performance.now() < end) return void requestAnimationFrame(lookAgain);
    look = undefined;
    if (!isSame) cover(x, y);
  };
  look = lookAgain;
  // As soon as the press has taken effect, and then for what it has asked for.
  setTimeout(lookAgain);
}

const pressableOf = (target: EventTarget | null) =>
  target instanceof Element ? target.closest('[tabindex], a, button, input, textarea') : null;

function cover(x: number, y: number) {
  const shield = document.createElement('div');
  shield.style.cssText = `position: fixed; left: ${x - REACH}px; top: ${y - REACH}px; width: ${2 * REACH}px; height: ${2 * REACH}px; z-index: 10000`;
  document.body.append(shield);
  setTimeout(() => shield.remove(), READING_TIME);
}
