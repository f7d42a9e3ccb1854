import { useEffect } from 'react';
import { readFrom } from '@/platform/speech.web';

/** How long a screen has to focus something itself, in milliseconds. */
const PATIENCE = 150;

/**
 * When the focused element is removed, browsers reset the focus, and users of keyboards or screen readers
 * would have to start again at the top. This moves it nearby: to the same control if it was only rendered
 * again, or else to the heading of what is left or new. After a layer has closed, that is near the control
 * that opened it.
 */
export function useKeptFocus() {
  useEffect(() => {
    const places: Places = new WeakMap();
    const follow = ({ target }: FocusEvent) => {
      if (!(target instanceof HTMLElement)) return;
      const layer = target.closest(LAYERS) ?? document.body;
      const { pathname } = location;
      const place = {
        parts: partsFrom(target),
        isUnique: alike(layer, target).every((one) => one === target),
      };
      // Only Chromium tells a removed element that it has lost the focus. Its size tells it in all browsers.
      const size = new ResizeObserver(
        () => isInSight(target) || target.dispatchEvent(new FocusEvent('blur')),
      );
      size.observe(target);
      const leave = ({ relatedTarget }: FocusEvent) => {
        size.disconnect();
        places.set(layer, place);
        if (!relatedTarget) setTimeout(() => focusNearby(places, { target, layer, pathname }), PATIENCE);
      };
      target.addEventListener('blur', leave, { once: true });
    };
    document.addEventListener('focusin', follow);
    return () => document.removeEventListener('focusin', follow);
  }, []);
}

/** By layer: the element that had the focus last, its ancestors, and whether no other was like it. */
type Places = WeakMap<Element, { parts: Element[]; isUnique: boolean }>;

interface LostFocus {
  target: Element;
  layer: Element;
  pathname: string;
}

function focusNearby(places: Places, { target, layer, pathname }: LostFocus) {
  const top = [...document.querySelectorAll(LAYERS)].at(-1) ?? document.body;
  const { parts: [former = top, ...around] = [], isUnique } = places.get(top) ?? {};
  const isTaken = !layer.isConnected && !isInSight(former) && hasTakenFocus(top);
  // A press beside a field is meant to blur it.
  if (isInSight(target) || !(isTaken || document.activeElement === document.body)) return;
  const part = around.find((element) => top.contains(element) && isInSight(element)) ?? top;
  // Other screens may have buttons with the same names, and so may a deleted record's namesake.
  const [same] = isUnique && pathname === location.pathname ? alike(part, former) : [];
  if (same) same.focus({ preventScroll: true });
  else readFrom(seen(part, 'h1, h2, [role=heading]')[0] ?? part);
}

const LAYERS = '[aria-modal]';

const CONTROLS = '[tabindex="0"], input, textarea';

/** Safari has `checkVisibility` only since 17.4. */
const isInSight = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible';

const seen = (part: Element, kinds: string) =>
  [...part.querySelectorAll<HTMLElement>(kinds)].filter(isInSight);

/** The focus trap of an uncovered layer focuses its first control, which may be the one that closes it. */
const hasTakenFocus = (layer: Element) => document.activeElement === seen(layer, CONTROLS)[0];

const nameOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent;

/** Controls with the same role and name. */
const alike = (part: Element, one: Element) =>
  [...part.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) => control.role === one.role && nameOf(control) === nameOf(one) && isInSight(control),
  );

/** Innermost first. */
function partsFrom(element: Element): Element[] {
  const parent = element.parentElement;
  return parent ? [element, ...partsFrom(parent)] : [element];
}
