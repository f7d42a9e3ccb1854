import { useEffect, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { ENDS_IN_SIGHT, spring } from '@/platform/motion';

/** The style of a panel that slides in from an edge of the window on mount. */
export function useSlideIn(edge: 'left' | 'right') {
  const { width } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(edge === 'left' ? -width : width));

  useEffect(() => {
    spring(offset, { toValue: 0, tension: 65, friction: 11, ...ENDS_IN_SIGHT }).start();
  }, [offset]);

  return { transform: [{ translateX: offset }] };
}
