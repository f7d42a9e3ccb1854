import type { Drag } from '@/hooks/ui/useDrag';
import { MENU_EDGE } from '@/hooks/ui/useSwipeToOpenMenu';

/** The index of the current tab, and the number of tabs. */
interface Position {
  index: number;
  count: number;
}

/** A clearly horizontal drag, except from the left edge, where it opens the side menu. */
export function isSwipe({ x0, dx, dy }: Drag): boolean {
  return x0 > MENU_EDGE && Math.abs(dx) > 15 && Math.abs(dx) > 1.5 * Math.abs(dy);
}

/** How far the content follows the finger: only a little if there is no tab on that side. */
export function followed({ dx }: Drag, { index, count }: Position): number {
  return index === (dx > 0 ? 0 : count - 1) ? 0.3 * dx : dx;
}

/** 1 if a swipe leads to the next tab, -1 for the previous one, 0 for neither. It must be long or fast. */
export function stepAfter({ dx, vx }: Drag, { index, count }: Position, threshold: number): number {
  if (index < count - 1 && (dx < -threshold || vx < -0.5)) return 1;
  return index > 0 && (dx > threshold || vx > 0.5) ? -1 : 0;
}
