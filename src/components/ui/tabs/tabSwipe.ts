import type { Drag } from '@/hooks/ui/useDrag';
import { MENU_EDGE } from '@/hooks/ui/useSwipeToOpenMenu';

/** Which of how many tabs shows. */
interface Position {
  index: number;
  count: number;
}

/** A clearly sideways drag. One from the left edge is the side menu's. */
export function isSwipe({ x0, dx, dy }: Drag): boolean {
  return x0 > MENU_EDGE && Math.abs(dx) > 15 && Math.abs(dx) > 1.5 * Math.abs(dy);
}

/** How far the content follows the finger: only a little where no tab lies that way. */
export function followed({ dx }: Drag, { index, count }: Position): number {
  return index === (dx > 0 ? 0 : count - 1) ? 0.3 * dx : dx;
}

/** 1 when a finished swipe leads to the next tab, -1 to the one before, 0 nowhere. It must be long or quick. */
export function stepAfter({ dx, vx }: Drag, { index, count }: Position, threshold: number): number {
  if (index < count - 1 && (dx < -threshold || vx < -0.5)) return 1;
  return index > 0 && (dx > threshold || vx > 0.5) ? -1 : 0;
}
