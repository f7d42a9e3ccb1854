import { useDrag } from './useDrag';

/** The width of the strip at the window's left edge where a swipe opens the menu. */
export const MENU_EDGE = 24;

interface SwipeOptions {
  onOpen: () => void;
  enabled?: boolean;
  /** The width of the strip in which the swipe must begin. */
  edgeWidth?: number;
  /** How far to the right the finger must have moved at the end. */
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
    // Only taken over once it moves: taps at the edge belong to the content there.
    takes: ({ x0, dx, dy }) => enabled && x0 <= edgeWidth && dx > 8 && dx > Math.abs(dy),
    onEnd: ({ dx, dy }) => {
      if (dx > openThreshold && Math.abs(dy) < 60) onOpen();
    },
  });
}
