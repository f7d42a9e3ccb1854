import { useEffect } from 'react';
import { readFrom } from '@/platform/speech.web';

/** How long a screen has to give the focus a better place by itself, in milliseconds. */
const PATIENCE = 150;

/**
 * When what has the focus goes, a browser drops the focus, and whoever works by key or hears the page would begin anew at
 * its top. It goes on nearby instead: at the heading of what is left, or of the screen or layer that is there now.
 */
export function useKeptFocus() {
  useEffect(() => {
    const follow = ({ target, relatedTarget }: FocusEvent) => {
      if (relatedTarget || !(target instanceof HTMLElement)) return;
      const around = partsAround(target);
      setTimeout(() => {
        // Whoever presses beside a field means to leave it.
        if (document.activeElement === document.body && !isInSight(target)) readFrom(nearest(around));
      }, PATIENCE);
    };
    document.addEventListener('focusout', follow);
    return () => document.removeEventListener('focusout', follow);
  }, []);
}

const isInSight = (element: Element) => element.checkVisibility({ visibilityProperty: true });

/** The smallest first. */
function partsAround(element: Element): Element[] {
  const parent = element.parentElement;
  return parent ? [parent, ...partsAround(parent)] : [];
}

function nearest(around: Element[]): Element | undefined {
  const [top = document.body] = [...document.querySelectorAll('[aria-modal]')].slice(-1);
  const left = around.find((part) => top.contains(part) && isInSight(part)) ?? top;
  return [...left.querySelectorAll('h1, h2, [role=heading]')].find(isInSight) ?? left;
}
