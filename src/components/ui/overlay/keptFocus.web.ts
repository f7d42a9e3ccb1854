import { useEffect } from 'react';
import { readFrom } from '@/platform/speech.web';

/** How long a screen has to give the focus a better place by itself, in milliseconds. */
const PATIENCE = 150;

/**
 * When what has the focus goes, a browser drops the focus, and whoever works by key or hears the page would begin anew at
 * its top. It goes on nearby instead: at the same control if that was only drawn anew, else at the heading of what is left
 * or has come.
 */
export function useKeptFocus() {
  useEffect(() => {
    const follow = ({ target, relatedTarget }: FocusEvent) => {
      if (relatedTarget || !(target instanceof HTMLElement)) return;
      const around = partsAround(target);
      const { pathname } = location;
      setTimeout(() => {
        // Whoever presses beside a field means to leave it.
        if (document.activeElement !== document.body || isInSight(target)) return;
        const part = whatIsLeft(around);
        // Another screen has buttons of the same names.
        const same = pathname === location.pathname && seen(part, CONTROLS).find(isLike(target));
        if (same) same.focus({ preventScroll: true });
        else readFrom(seen(part, 'h1, h2, [role=heading]')[0] ?? part);
      }, PATIENCE);
    };
    document.addEventListener('focusout', follow);
    return () => document.removeEventListener('focusout', follow);
  }, []);
}

const CONTROLS = '[tabindex="0"], input, textarea';

const isInSight = (element: Element) => element.checkVisibility({ visibilityProperty: true });

const seen = (part: Element, kinds: string) =>
  [...part.querySelectorAll<HTMLElement>(kinds)].filter(isInSight);

const nameOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent;

const isLike = (gone: Element) => (control: Element) =>
  control.role === gone.role && nameOf(control) === nameOf(gone);

/** The smallest first. */
function partsAround(element: Element): Element[] {
  const parent = element.parentElement;
  return parent ? [parent, ...partsAround(parent)] : [];
}

function whatIsLeft(around: Element[]): Element {
  const [top = document.body] = [...document.querySelectorAll('[aria-modal]')].slice(-1);
  return around.find((part) => top.contains(part) && isInSight(part)) ?? top;
}
