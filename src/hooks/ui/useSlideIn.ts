import { useEffect, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';

/** The style of a panel that slides in from an edge of the window on mount. */
export function useSlideIn(edge: 'left' | 'right') {
  const { width } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(edge === 'left' ? -width : width));

  useEffect(() => {
    const spring = { toValue: 0, tension: 65, friction: 11, useNativeDriver: HAS_NATIVE_DRIVER };
    Animated.spring(offset, spring).start();
  }, [offset]);

  return { transform: [{ translateX: offset }] };
}
