import { useState } from 'react';
import { type GestureResponderHandlers, PanResponder, type PanResponderGestureState } from 'react-native';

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
  edgeWidth = 24,
  openThreshold = 60,
}: SwipeOptions) {
  // The handlers are made once, but every test reads the options of the moment.
  const [swipe] = useState(createSwipe);
  swipe.options = { onOpen, enabled, edgeWidth, openThreshold };
  return swipe.handlers;
}

function createSwipe() {
  const swipe = { options: {} as Required<SwipeOptions>, handlers: {} as GestureResponderHandlers };
  let isHorizontal = false;
  const beganAtEdge = ({ x0 }: PanResponderGestureState) => x0 <= swipe.options.edgeWidth;
  swipe.handlers = PanResponder.create({
    // Taken only once it moves: a tap at the edge belongs to what lies there.
    onMoveShouldSetPanResponder: (_event, move) =>
      swipe.options.enabled && beganAtEdge(move) && move.dx > 8 && move.dx > Math.abs(move.dy),
    onPanResponderGrant: () => {
      isHorizontal = false;
    },
    onPanResponderMove: (_event, { dx, dy }) => {
      if (Math.abs(dx) > 10 && Math.abs(dx) > Math.abs(dy)) isHorizontal = true;
    },
    onPanResponderRelease: (_event, { dx, dy }) => {
      if (isHorizontal && dx > swipe.options.openThreshold && Math.abs(dy) < 60) swipe.options.onOpen();
      isHorizontal = false;
    },
    onPanResponderTerminationRequest: () => true,
  }).panHandlers;
  return swipe;
}
