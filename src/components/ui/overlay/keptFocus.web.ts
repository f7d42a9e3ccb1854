import { useEffect } from 'react';
import { readFrom } from '@/platform/speech.web';

/** How long a screen has to focus something itself, in milliseconds. */
const PATIENCE = 150;

/**
 * When the focused element is removed, browsers reset the focus, and users of keyboards or screen readers
 * would have to start again at the top. This moves it nearby: to the same control if it was only rendered
 * again, or else to the heading of what is left or new.
 */
export function useKeptFocus() {
  useEffect(() => {
    const follow = ({ target, relatedTarget }: FocusEvent) => {
      if (relatedTarget || !(target instanceof HTMLElement)) return;
      const around = partsAround(target);
      const { pathname } = location;
      setTimeout(() => {
        // A press beside a field is meant to blur it.
        if (document.activeElement !== document.body || isInSight(target)) return;
        const part = whatIsLeft(around);
        // Other screens may have buttons with the same names.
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

/** Innermost first. */
function partsAround(element: Element): Element[] {
  const parent = element.parentElement;
  return parent ? [parent, ...partsAround(parent)] : [];
}

function whatIsLeft(around: Element[]): Element {
  const [top = document.body] = [...document.querySelectorAll('[aria-modal]')].slice(-1);
  return around.find((part) => top.contains(part) && isInSight(part)) ?? top;
}
