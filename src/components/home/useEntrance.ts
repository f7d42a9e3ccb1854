import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';

/** Springs from 0 to 1 on mount. */
export function useEntrance(): Animated.Value {
  const [growth] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const spring = { toValue: 1, tension: 50, friction: 7, useNativeDriver: HAS_NATIVE_DRIVER };
    Animated.spring(growth, spring).start();
  }, [growth]);
  return growth;
}
