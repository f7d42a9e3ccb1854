import { useDrag } from './useDrag';

/** The width of the strip along the window's left edge whose swipes are the menu's. */
export const MENU_EDGE = 24;

interface SwipeOptions {
  onOpen: () => void;
  enabled?: boolean;
  /** Width of the strip along the left edge in which the swipe must begin. */
  edgeWidth?: number;
  /** How far to the right the finger must have come when it lifts. */
  openThreshold?: number;
}

/** Touch handlers for a view that covers the screen: a swipe from its left edge opens the side menu. */
export function useSwipeToOpenMenu({
  onOpen,
  enabled = true,
  edgeWidth = MENU_EDGE,
  openThreshold = 60,
}: SwipeOptions) {
  return useDrag({
    // Taken only once it moves: a tap at the edge belongs to what lies there.
    takes: ({ x0, dx, dy }) => enabled && x0 <= edgeWidth && dx > 8 && dx > Math.abs(dy),
    onEnd: ({ dx, dy }) => {
      if (dx > openThreshold && Math.abs(dy) < 60) onOpen();
    },
  });
}
