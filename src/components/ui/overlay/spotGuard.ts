import type { GestureResponderEvent, HostInstance } from 'react-native';
import { READING_TIME } from '@/hooks/ui/useLayer';

/** How far apart two presses can lie that mean the same spot. It is narrow, since any press may come to be watched. */
const REACH = 24;

/** A view that has moved by less is still where it was. */
const LEAST_MOVE = 4;

interface Press {
  /** The innermost view under the finger, and what and where that was before the press took effect. */
  target: HostInstance;
  text: string;
  place: { x: number; y: number };
  x: number;
  y: number;
  seenAt: number;
}

let last: Press | undefined;

/**
 * Whether a touch repeats the last press but meets something else, since that press has taken its own target from under
 * the finger: a choice may bring fields above itself, and a second press would choose what lies there now. Or the button
 * does something else by now. One that stays what it is takes every press.
 */
export function isMisled({ target, nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean {
  if (!last || performance.now() > last.seenAt + READING_TIME) return false;
  if (Math.hypot(pageX - last.x, pageY - last.y) > REACH) return false;
  if (last.target.textContent !== last.text) return true;
  // A finger that hits a button's picture first and then its edge presses the same button.
  if (last.target.contains(target) || target.contains(last.target)) return false;
  const { x, y } = last.target.getBoundingClientRect();
  return !last.target.isConnected || Math.hypot(x - last.place.x, y - last.place.y) >= LEAST_MOVE;
}

/** Remembers a touch that ends, before it takes effect. What it changes can be seen with the next frame. */
export function rememberPress(event: GestureResponderEvent) {
  if (isMisled(event)) return;
  const { target, nativeEvent } = event;
  const press = {
    target,
    text: target.textContent,
    place: target.getBoundingClientRect(),
    x: nativeEvent.pageX,
    y: nativeEvent.pageY,
    seenAt: Number.POSITIVE_INFINITY,
  };
  last = press;
  requestAnimationFrame(() => {
    press.seenAt = performance.now();
  });
}
