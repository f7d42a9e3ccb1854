import { type Control, controlOf, nameOf } from './controls';
import { topmostOf, useOverlays } from './overlays';

/** How long it takes to see what a press has changed and to keep the next one back, in milliseconds. */
export const READING_TIME = 400;

/** How far apart two presses can lie that mean the same spot, in points. */
export const REACH = 24;

/** A control that has moved by less is still where it was. */
const LEAST_MOVE = 4;

interface Spot {
  x: number;
  y: number;
}

export interface Press {
  spot: Spot;
  /** What was pressed, and how and where that was before the press took effect. */
  control: Control;
  name: string;
  place: Spot;
  layer?: symbol;
  seenAt: number;
}

let last: Press | undefined;

const topLayer = () => topmostOf(useOverlays.getState().layers)?.id;

/** Remembers a press before it takes effect, and answers it. What it changes can be seen with the next frame. */
export function rememberPress(target: unknown, spot: Spot): Press {
  const control = controlOf(target);
  const place = control.getBoundingClientRect();
  const seenAt = Number.POSITIVE_INFINITY;
  const press: Press = { spot, control, name: nameOf(control), place, layer: topLayer(), seenAt };
  last = press;
  requestAnimationFrame(() => {
    press.seenAt = performance.now();
  });
  return press;
}

/** Whether a control is called as it was when it was pressed. */
export const hasKeptName = ({ control, name }: Press) => nameOf(control) === name;

/** Whether the last press is just taking effect: it brings whatever comes or goes now. */
export const isTakingEffect = () => last?.seenAt === Number.POSITIVE_INFINITY;

/** Whether the next press would come soon after the last. */
export const isSoon = () => last !== undefined && performance.now() <= last.seenAt + READING_TIME;

/**
 * The rule for second presses: soon after another, on the same spot, a press counts only if it meets the same control with
 * the same name. Where the first has changed nothing, its neighbours take presses as ever.
 */
export function isMisled(target: unknown, { x, y }: Spot): boolean {
  if (!last || !isSoon() || Math.hypot(x - last.spot.x, y - last.spot.y) > REACH) return false;
  return !(hasKeptName(last) && (controlOf(target) === last.control || hasStayed(last)));
}

function hasStayed({ control, place, layer }: Press): boolean {
  const { x, y } = control.getBoundingClientRect();
  return control.isConnected && layer === topLayer() && Math.hypot(x - place.x, y - place.y) < LEAST_MOVE;
}
